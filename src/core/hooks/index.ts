export { PvContext } from './PvContext';
export { raindrop } from './raindrop';
export { useAttempt } from './useAttempt';
export { useBriefError } from './useBriefError';
export { useKeyboardVisible } from './useKeyboardVisible';
export { useLoadable } from './useLoadable';
export { useScreenReturn } from './useScreenReturn';
export { useSubscribeToObservable } from './useSubscribeToObservable';
