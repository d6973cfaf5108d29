export type { StatsData, StatsDataToUpdate, StatsTags } from './kpiRecords';
export { addReport, initReports, logReports } from './launchReports';
export { recordSession } from './recordSession';
export { StatsService } from './StatsService';
