export { DovraTracker } from './DovraTracker';
