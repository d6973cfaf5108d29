export {
  type ApplicationCard,
  PvAppIntegrationHandler,
  type PvAppIntegrationHandlerProps,
} from './components/PvAppIntegrationHandler';
