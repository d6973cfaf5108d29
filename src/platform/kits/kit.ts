import { NativeEventEmitter, NativeModules, Platform } from 'react-native';
import { areSimulationsAllowed } from './simulations';

/** What a maker gives for its readers: calls by the maker's own names, and events on one channel. */
export interface Kit<Calls, Event> {
  calls: Calls;
  /** Hears what the kit tells until the function that it gives is called. Listen before the kit starts. */
  listen(listener: (event: Event) => void): () => void;
}

export type FindKit<Calls, Event> = () => Promise<Kit<Calls, Event> | undefined>;

/** The kit as a simulation has it: it tells its events by `tell`. */
type Simulate<Calls, Event> = (tell: (event: Event) => void) => Calls;

interface KitParts<Calls, Event> {
  /** How the native module is called; a system for which there is none has no kit, nor a simulation. */
  android?: string;
  ios?: string;
  /** The name of its events; some tell nothing. */
  channel?: string;
  /** The module that tells the events on iOS, where the kit itself doesn't. */
  iosEmitter?: string;
  /** Loaded when it is needed only. */
  simulate: () => Promise<Simulate<Calls, Event>>;
}

const simulateKit = async <Calls, Event>({ simulate }: KitParts<Calls, Event>): Promise<Kit<Calls, Event>> => {
  const listeners = new Set<(event: Event) => void>();
  const play = await simulate();
  return {
    calls: play((event) => {
      for (const listener of listeners) listener(event);
    }),
    listen(listener) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
};

/**
 * A function that finds a kit, always the same one: the native module where the build has it, its simulation in a build
 * for the local building, else nothing.
 */
export const kitOf = <Calls, Event = never>(parts: KitParts<Calls, Event>): FindKit<Calls, Event> => {
  let simulated: Promise<Kit<Calls, Event>> | undefined;
  return async () => {
    const name = Platform.OS === 'ios' ? parts.ios : parts.android;
    if (!name) return undefined;
    const calls = NativeModules[name];
    if (calls) {
      return {
        calls,
        listen(listener) {
          if (!parts.channel) return () => undefined;
          const emitter = Platform.OS === 'ios' && parts.iosEmitter ? NativeModules[parts.iosEmitter] : calls;
          const subscription = new NativeEventEmitter(emitter).addListener(parts.channel, listener as () => void);
          return () => subscription.remove();
        },
      };
    }
    if (!areSimulationsAllowed()) return undefined;
    simulated ??= simulateKit(parts);
    return simulated;
  };
};

/** Hears what a kit tells from now on, also what the next call brings about, until the function that it gives is called. */
export const listenToKit = <Calls, Event>(find: FindKit<Calls, Event>, listener: (event: Event) => void) => {
  let isOver = false;
  let stop: (() => void) | undefined;
  void find().then((kit) => {
    if (!isOver) stop = kit?.listen(listener);
  });
  return () => {
    isOver = true;
    stop?.();
  };
};

/** For those who can't do without the kit: fails where the phone has none. */
export const getKitCalls = async <Calls, Event>(find: FindKit<Calls, Event>) => {
  const kit = await find();
  if (!kit) throw new Error('This phone lacks the kit');
  return kit.calls;
};
