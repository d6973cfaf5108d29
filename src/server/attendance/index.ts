export { attendanceService, useAttendance } from './attendanceService';
export { useAttendanceCapacity, useBuildingOccupation, useMyAttendances } from './queries';
export { type AttendanceStatusEntry, getEntityStatusList, getStatusTranslation } from './statusList';
