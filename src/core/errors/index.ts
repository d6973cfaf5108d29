export { ErrorHandler } from './ErrorHandler';
export { PvError } from './PvError';
export { toPvError } from './toPvError';
