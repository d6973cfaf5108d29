import { combineReducers, configureStore, type Reducer } from '@reduxjs/toolkit';
import { reducer as meteor } from '~/server/meteor/reducer';
import { deviceId, progress } from './slices';

export { increaseProgress, PROGRESS_INSCREASE, registerDeviceId } from './slices';

const RESET_STORE = 'RESET_STORE';

const slices = combineReducers({ meteor, progress, deviceId });
export type RootState = ReturnType<typeof slices>;

const rootReducer: Reducer<RootState> = (state, action) =>
  slices(action.type === RESET_STORE ? undefined : state, action);

/** A store of its own, for a further connection to a server. */
export const getNewStore = () =>
  configureStore({
    reducer: rootReducer,
    // These would walk through the server's collections, tens of thousands of documents, at every action.
    middleware: (getDefault) => getDefault({ serializableCheck: false, immutableCheck: false }),
    devTools: false,
  });
type StateStore = ReturnType<typeof getNewStore>;

/** The application's single store; null until `loadStore` has run. */
export let store: StateStore | null = null;

export const loadStore = () => {
  store ??= getNewStore();
  return store;
};

export const restartStateStore = () => {
  loadStore().dispatch({ type: RESET_STORE });
};
