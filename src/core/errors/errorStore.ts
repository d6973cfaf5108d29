import { readJson, type StoreNamespace } from '~/core/storage';
import { deviceStorage } from '~/platform/storage';
import type { CrashReport } from './crashReport';

/** What the device remembers of the last crash. */
export interface ErrorRecord {
  /** Crashes in a row. */
  tries: number;
  fromError: boolean;
  /** Null when the server doesn't have the report. */
  crashReportId?: string | null;
  severity?: 'low' | 'mid' | 'high';
  /** Kept until it is sent. */
  report?: CrashReport;
}

const safeRecord: ErrorRecord = { tries: 0, fromError: false };
const key = 'data';

let store: StoreNamespace | undefined;

export const setErrorStore = (errorStore: StoreNamespace) => {
  store = errorStore;
};

/** How the run before ended; one that can't be read ended well. */
export const getPreviousError = async () => (store && (await readJson<ErrorRecord>(key, store))) ?? safeRecord;

export const storeError = async (record: Omit<ErrorRecord, 'fromError'>) => {
  const { tries, crashReportId, severity, report } = record;
  await store?.setItem(key, JSON.stringify({ tries, fromError: true, crashReportId, severity, report }));
};

export const setAppAsSafe = async () => {
  await store?.setItem(key, JSON.stringify(safeRecord));
};

/** Something stored may be what makes the application crash. */
export const clearAppStorage = async (record: Omit<ErrorRecord, 'fromError'>) => {
  await deviceStorage.clear();
  await storeError(record);
};
