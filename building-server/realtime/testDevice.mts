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

/** What the client's types leave out. */
interface Wire {
  ddpConnection: { sub(publication: string, args: unknown[]): string };
  on(event: string, listener: (message: { id?: string; subs?: string[]; error?: unknown }) => void): void;
}

/** In milliseconds. */
const patience = 60_000;

/** The client waits for ever for a server that is gone, and for an answer whose connection was cut. */
const inTime = <Result,>(answer: Promise<Result>, failure: Error) =>
  new Promise<Result>((resolve, reject) => {
    const timer = setTimeout(reject, patience, failure);
    answer.then(resolve, reject).finally(() => clearTimeout(timer));
  });

/** A device for tests: an independent client of the realtime server. */
export const connectDevice = async (port: number, region = '') => {
  const endpoint = `ws://mobile.${region && `${region}.`}localhost:${port}/websocket`;
  const client = new Client({ endpoint, SocketConstructor: WebSocket });
  const wire = client as unknown as Wire;
  // The failures are made here, where their stacks tell who has called.
  await inTime(client.connect(), new Error('The local building is away')).catch((failure) => {
    void client.disconnect(); // or it would go on trying
    throw failure;
  });
  const call = <Result,>(method: string, ...args: unknown[]) =>
    inTime(client.call(method, ...args) as Promise<Result>, new Error(`No answer to "${method}"`));
  return {
    call,
    signIn: (email: string, password = 'building') =>
      call<Login>('login', { user: { email }, password: { digest: digest(password), algorithm: 'sha-256' } }),
    /** Waits until the publication's documents are there. */
    subscribe: (publication: string, ...args: unknown[]) =>
      new Promise<void>((resolve, reject) => {
        // The client's own subscriptions throw a refusal where nobody can catch it.
        const subscription = wire.ddpConnection.sub(publication, args);
        wire.on('ready', ({ subs }) => subs?.includes(subscription) && resolve());
        wire.on('nosub', ({ id, error }) => id === subscription && reject(error));
      }),
    held: (collection: string) => client.collection(collection).fetch({}) as HeldDocument[],
    nextChange: (collection: string) =>
      new Promise((resolve) => {
        client.collection(collection).onChange(resolve);
      }),
    disconnect: () => client.disconnect(),
  };
};
export type Device = Awaited<ReturnType<typeof connectDevice>>;
