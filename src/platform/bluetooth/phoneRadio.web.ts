import { type RadioClient, RadioError } from './types';

const refuse = () => Promise.reject(new RadioError('other'));

/** Pages have no Bluetooth of their own here. */
export const openPhoneRadio = (): RadioClient => ({
  watchState(listener) {
    listener('Unsupported');
    return () => undefined;
  },
  scan: () => () => undefined,
  connect: refuse,
  disconnect: async () => undefined,
  read: refuse,
  write: refuse,
  notify: () => () => undefined,
  close: () => undefined,
});
