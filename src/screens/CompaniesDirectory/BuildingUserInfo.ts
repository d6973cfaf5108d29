import { BuildingUserType, type DirectoryEntry } from './directoryEntries';
import { BuildingDirectoryCompanyInfo } from './kinds/companyInfo';
import type { DirectoryInfo } from './kinds/directoryInfo';
import { EmergencyContactInfo } from './kinds/emergencyContactInfo';
import { BuildingDirectoryManagerInfo } from './kinds/managerInfo';
import { BuildingDirectoryOccupantInfo } from './kinds/occupantInfo';

/** What each kind of entries has of its own. */
export const BuildingUserInfo: Record<BuildingUserType, DirectoryInfo<DirectoryEntry>> = {
  [BuildingUserType.OCCUPANT]: BuildingDirectoryOccupantInfo,
  [BuildingUserType.MANAGER]: BuildingDirectoryManagerInfo,
  [BuildingUserType.EMERGENCY_CONTACT]: EmergencyContactInfo,
  [BuildingUserType.COMPANY]: BuildingDirectoryCompanyInfo,
};
