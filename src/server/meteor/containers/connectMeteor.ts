/*
 * Turns a specification into the sources that `autoSub` follows for a component. The entries that
 * count for the user's role become subscriptions, raw collections or queries, and functions in
 * them are resolved with the incoming properties. Values from collections are throttled to frames,
 * while subscriptions are handed on as they are.
 */
import { animationFrameScheduler, map, type Observable, throttleTime } from 'rxjs';
import { Meteor } from '../singleton';
import { autoSub } from './autoSub';
import { type MeteorQuerySpec, type Properties, readSpecification, resolve, type Specification } from './specification';

/** The first value at once, then the latest of each frame: documents often arrive in a burst. */
const oncePerFrame = <Value>(stream: Observable<Value>) =>
  stream.pipe(throttleTime(0, animationFrameScheduler, { leading: true, trailing: true }));

const watchEntry = (entry: MeteorQuerySpec, props: Properties) => {
  if (entry.type === 'subscription') return Meteor.subscribe(entry.name, ...resolve(entry.args ?? [], props));
  if (entry.type === 'raw-query') return oncePerFrame(Meteor.watchRawCollection(entry.name));
  const { query = {}, sort, single, def = null, transform, transformParams = false } = entry.options;
  const collection = Meteor.collection(entry.name);
  const selector = resolve(query, props);
  const value: Observable<unknown> = single
    ? collection.watchOne(selector, { sort })
    : collection.find(selector, { sort }).watch();
  // `transform` runs before the fallback, so it has to cope with a missing document itself. If it
  // gives null or undefined, that too becomes `def` for a single document, or else an empty list.
  return oncePerFrame(
    value.pipe(
      map((found) => (transform ? transform(found, resolve(transformParams, props)) : found) ?? (single ? def : [])),
    ),
  );
};

/** Gives a component what its specification names: ready flags, documents and collections. */
export const connectMeteor = (specification: Specification | ((props: Properties) => Specification)) =>
  autoSub((props: Properties) =>
    Object.fromEntries(
      readSpecification(specification, props, Meteor.user.role).map(([name, entry]) => [
        name,
        watchEntry(entry, props),
      ]),
    ),
  );
