import { isObservable, Observable, Subscription } from 'rxjs';
import { holdSubscription } from '../subscriptions/holdSubscription';
import { SharedSubscription } from '../subscriptions/SharedSubscription';
import { isSameRecord } from './useUnchanged';

type Properties = Record<string, unknown>;
interface Watchable {
  watch(): Observable<unknown>;
}

/** What a source gives to the component. */
export type ValueOf<Source> =
  Source extends Observable<infer Value>
    ? Value
    : Source extends { watch(): Observable<infer Value> }
      ? Value
      : Source extends Properties
        ? { [Name in keyof Source]: ValueOf<Source[Name]> }
        : Source;

const isWatchable = (source: unknown): source is Watchable =>
  (typeof source === 'object' || typeof source === 'function') &&
  source !== null &&
  'watch' in source &&
  typeof source.watch === 'function';

const isPlainRecord = (value: unknown): value is Properties =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

const hasSource = (value: unknown): boolean =>
  isObservable(value) || isWatchable(value) || (isPlainRecord(value) && Object.values(value).some(hasSource));

/** Gives back the references that a record of sources took when it was made; who follows it holds its own. */
export const releaseSources = (sources: unknown) => {
  if (sources instanceof SharedSubscription) sources.release();
  else if (isPlainRecord(sources)) Object.values(sources).forEach(releaseSources);
};

const streamOf = (source: unknown) => {
  if (isObservable(source)) return source;
  if (source instanceof SharedSubscription) return holdSubscription(source);
  if (isWatchable(source)) return source.watch();
  return isPlainRecord(source) && hasSource(source) ? followSources(source) : undefined;
};

/**
 * The latest values under the sources' names, in a record that stays the same while they do; what has given none yet is
 * left out.
 */
export const followSources = (sources: Properties): Observable<Properties> => {
  const members = Object.entries(sources).map(([name, source]) => ({ name, source, stream: streamOf(source) }));
  let latest: Properties = {};
  return new Observable((observer) => {
    const subscription = new Subscription();
    let values: Properties = {};
    let isStarted = false;
    const publish = () => {
      if (!isSameRecord(values, latest)) latest = values;
      observer.next(latest);
    };
    for (const { name, source, stream } of members) {
      const set = (value: unknown) => {
        values = { ...values, [name]: value };
        if (isStarted) publish();
      };
      if (stream) subscription.add(stream.subscribe(set));
      else set(source);
    }
    isStarted = true;
    publish();
    return subscription;
  });
};
