export { attendanceService, useAttendance } from './attendanceService';
export { type AttendanceStatusEntry, getEntityStatusList, getStatusTranslation } from './statusList';
