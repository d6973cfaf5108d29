export { KitBridge } from './KitBridge';
export { getKitCalls, type Kit, kitOf, listenToKit, type Simulate } from './kit';
export { numbered } from './numbered';
export { allowSimulations, areSimulationsAllowed } from './simulations';
export { listenToTester, type TesterAction } from './testers';
