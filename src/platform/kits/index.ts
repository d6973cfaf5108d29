export { type Kit, kitOf, type Simulate } from './kit';
export { allowSimulations, areSimulationsAllowed } from './simulations';
export { listenToTester, type TesterAction, testersChannel } from './testers';
