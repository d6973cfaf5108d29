import { appConfig } from '~/core/config';
import type { QueuedRecord } from './kpiRecords';

/** Posts a batch of records; without an address and a key for them they are dropped. */
export const sendData = async (records: QueuedRecord[]) => {
  const { monitoring, tracing } = appConfig();
  if (!monitoring || !tracing.url || !tracing.apiKey) return;
  await fetch(tracing.url, {
    method: 'POST',
    headers: { 'x-api-key': tracing.apiKey },
    body: JSON.stringify(records),
  });
};
