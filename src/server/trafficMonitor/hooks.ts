import { Meteor, useStream } from '../meteor';
import { MeteorMonitor } from './MeteorMonitor';

/** The traffic of the last ten seconds, oldest first. */
export const usePerfMonitor = () => useStream(MeteorMonitor.watchPerformances, () => MeteorMonitor.performances);

/** The refused calls, in the order of their arrival. */
export const useDirectStreamMonitor = () =>
  useStream(MeteorMonitor.watchDirectStream, () => MeteorMonitor.refusedCalls);

/** By how many milliseconds the realtime traffic is slowed. */
export const useMeteorThrottlerDelay = () => {
  const throttler = Meteor.getThrottler();
  return useStream(throttler.watchDelay, () => throttler.delay);
};
