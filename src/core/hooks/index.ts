export { PvContext } from './PvContext';
export { raindrop } from './raindrop';
export { useKeyboardVisible } from './useKeyboardVisible';
export { useLoadable } from './useLoadable';
export { useSubscribeToObservable } from './useSubscribeToObservable';
