import { appConfig } from '~/core/config';
import type { QueuedRecord } from './kpiRecords';

/** Only some builds have an address and a key for records. */
export const isSending = () => {
  const { monitoring, tracing } = appConfig();
  return Boolean(monitoring && tracing.url && tracing.apiKey);
};

export const sendData = async (records: QueuedRecord[]) => {
  const { url, apiKey } = appConfig().tracing;
  await fetch(url, { method: 'POST', headers: { 'x-api-key': apiKey }, body: JSON.stringify(records) });
};
