export { KitBridge } from './KitBridge';
export { getKitCalls, type Kit, kitOf, listenToKit } from './kit';
export { numbered } from './numbered';
export { allowSimulations } from './simulations';
export type { TesterAction } from './testers';
