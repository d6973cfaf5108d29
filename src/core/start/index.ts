export { App } from './App';
export { registerCoreServices } from './sessionServices';
export { silenceConsole } from './silenceConsole';
