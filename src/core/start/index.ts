export { App } from './App';
export { registerCoreServices } from './sessionServices';
