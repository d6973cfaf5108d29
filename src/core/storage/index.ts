export { isText, readJson, readList } from './readJson';
export { Store, type StoreNamespace } from './store';
export { SyncStorage } from './syncStorage';
