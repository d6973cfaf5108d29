export { PvAppIntegrationHandler } from './components/PvAppIntegrationHandler';
