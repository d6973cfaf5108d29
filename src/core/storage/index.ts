export { readJson } from './readJson';
export { Store, type StoreNamespace } from './store';
export { SyncStorage } from './syncStorage';
