/** A notification as a device shows it, with what the application needs to open what it names. */
interface PushMessage {
  title: string;
  text: string;
  data: Record<string, unknown>;
}
type Listener = (message: PushMessage) => void;

const mostWaiting = 5;

/**
 * The service that brings notifications to the devices. It belongs to no building and no region: it knows a device by
 * its subscription alone. The latest ones wait for a device that isn't there.
 */
const listeners = new Map<string, Set<Listener>>();
const waiting = new Map<string, PushMessage[]>();

export const deliver = (subscriptionId: string, message: PushMessage) => {
  const present = listeners.get(subscriptionId);
  if (!present) waiting.set(subscriptionId, [...(waiting.get(subscriptionId) ?? []), message].slice(-mostWaiting));
  for (const listener of present ?? []) listener(message);
};

/** Hands over what waits for a device, or forgets it when somebody else has the device now. */
export const deliverWaiting = (subscriptionId: string, hasNewUser: boolean) => {
  const messages = waiting.get(subscriptionId) ?? [];
  waiting.delete(subscriptionId);
  if (!hasNewUser) for (const message of messages) deliver(subscriptionId, message);
};

/** Until the returned function is called. */
export const listen = (subscriptionId: string, listener: Listener) => {
  const present = listeners.get(subscriptionId) ?? new Set();
  listeners.set(subscriptionId, present.add(listener));
  return () => {
    present.delete(listener);
    if (present.size === 0) listeners.delete(subscriptionId);
  };
};
