import { useSyncExternalStore } from 'react';
import { loadStore } from './index';

const subscribe = (listener: () => void) => loadStore().subscribe(listener);

/** The running upload or download, kept current. */
export const useProgress = () => useSyncExternalStore(subscribe, () => loadStore().getState().progress);
