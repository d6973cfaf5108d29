import Client from 'simpleddp';
import { WebSocket } from 'ws';
import { digest } from '../building/accounts.mts';

export interface Login {
  id: string;
  token: string;
  tokenExpires: Date;
}
interface HeldDocument {
  id: string;
  [field: string]: unknown;
}

/** A device for tests: an independent client of the realtime server. */
export const connectDevice = async (port: number, region = '') => {
  const endpoint = `ws://mobile.${region && `${region}.`}localhost:${port}/websocket`;
  const client = new Client({ endpoint, SocketConstructor: WebSocket });
  await client.connect();
  const call = <Result,>(method: string, ...args: unknown[]) => client.call(method, ...args) as Promise<Result>;
  return {
    call,
    signIn: (email: string, password = 'building') =>
      call<Login>('login', { user: { email }, password: { digest: digest(password), algorithm: 'sha-256' } }),
    /** Waits until the publication's documents are there. */
    subscribe: (publication: string, ...args: unknown[]) => client.subscribe(publication, ...args).ready(),
    held: (collection: string) => client.collection(collection).fetch({}) as HeldDocument[],
    nextChange: (collection: string) =>
      new Promise((resolve) => {
        client.collection(collection).onChange(resolve);
      }),
    disconnect: () => client.disconnect(),
  };
};
export type Device = Awaited<ReturnType<typeof connectDevice>>;
