export { BuildingUserInfo } from './BuildingUserInfo';
export { DirectoryItem } from './components/DirectoryItem';
export type { CompanyEntry, EmergencyContactBuilding, EmergencyContactRecord } from './directoryEntries';
export { BuildingUserType, toClientId, toServerId } from './directoryEntries';

export const loadDirectory = () => import('./BuildingDirectoryScreen');
/** The page of every entry: of people, companies and useful contacts. */
export const loadDirectoryDetail = () => import('./DirectoryDetail');
