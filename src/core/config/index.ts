export { type AppConfig, appConfig } from './appConfig';
export { BuildInfo, StoreIds, StoreTestBuildings } from './buildInfo';
export { buildSettings } from './buildSettings';
export { getLocalConfig, isLocalDomain } from './localServer';
export { type Region, regions } from './regions';
