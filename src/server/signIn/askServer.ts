import { fetchInTime } from '~/platform/http/fetchInTime';

const patience = 30_000;

/** The user waits for the answer, and Android itself would wait for ever. */
export const askServer = (address: string, options: RequestInit) => fetchInTime(address, options, patience);
