import { appConfig } from '~/core/config';
import { Meteor } from '~/server/meteor';

interface LaunchTimeReport {
  start: Date;
  end: Date;
  /** In milliseconds. */
  timeElapsed: number;
  type: string;
  tz: string;
}

let start = new Date();
let isSent = false;
const reports: LaunchTimeReport[] = [];

export const initReports = () => {
  start = new Date();
};

/** Notes how long the application took to come to a step. Without the setting for it nothing is measured. */
export const addReport = (type: string) => {
  if (!appConfig().enableLaunchTimeReport) return;
  const end = new Date();
  const tz = Intl.DateTimeFormat().resolvedOptions().timeZone ?? '';
  reports.push({ start, end, timeElapsed: end.getTime() - start.getTime(), type, tz });
};

/** Sends the steps, once for each run of the application. */
export const logReports = async () => {
  if (isSent || !appConfig().enableLaunchTimeReport) return;
  isSent = true;
  await Meteor.call('timeReportMobile', reports).catch((error) => console.warn('Launch times were not sent', error));
};
