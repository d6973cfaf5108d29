import { BuildInfo } from '~/core/config';
import { getVersionLabel } from '~/core/updates';
import { wait } from '~/core/values';
import { device } from '~/platform/device';
import { Meteor } from '~/server/meteor';
import type { JourneyEntry } from './ErrorUserJourney';
import { PvError } from './PvError';
import { parseStack, type StackFrame } from './parseStack';

export interface CrashReport {
  error: StackFrame[];
  isFatal: boolean;
  condoId?: string;
  screenId?: string;
  componentStack?: string;
  /** In milliseconds. */
  timestamp: number;
  platform: string;
  platformVersion: string;
  appName: string;
  userJourney?: JourneyEntry[];
  appVersion: string;
}

/** The application's version, its build and the update that runs. */
export const readAppVersion = async () =>
  `${device.applicationVersion} (${device.buildNumber}) - CP: ${await getVersionLabel()}`;

/** Tells where something broke, and nothing of the user but the building. */
export const createCrashReport = (
  error: unknown,
  isFatal: boolean,
  appVersion: string,
  userJourney?: JourneyEntry[],
): CrashReport => ({
  error: parseStack(error instanceof Error ? error.stack : undefined),
  isFatal,
  ...(error instanceof PvError && {
    condoId: error.condoId,
    screenId: error.screenId,
    componentStack: error.componentStack,
  }),
  timestamp: Date.now(),
  platform: device.platform,
  platformVersion: device.platformVersion,
  appName: BuildInfo.NAME,
  userJourney,
  appVersion,
});

/** A restart waits for the answer, but not for long. */
const patience = 5000;

/** Answers the report's id, or null when it didn't reach the server. */
export const sendCrashReport = async (report: CrashReport): Promise<string | null> => {
  try {
    if (!Meteor.getStatus().connected) return null;
    return (await Promise.race([Meteor.call<string>('send-crash-report', report), wait(patience)])) ?? null;
  } catch {
    return null; // the next run tries again
  }
};
