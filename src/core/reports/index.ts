export type { StatsData, StatsDataToUpdate, StatsTags } from './kpiRecords';
export { addReport, initReports, logReports } from './launchReports';
export { StatsService } from './StatsService';
