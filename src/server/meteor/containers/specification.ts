import type { FindOptions, Selector } from '../types';

export type Properties = Record<string, unknown>;
/** A value, or the function that gives it for the component's properties. */
type Given<Value> = Value | ((props: Properties) => Value);

interface QueryOptions extends FindOptions {
  query?: Given<Selector>;
  /** The first document in place of the list. */
  single?: boolean;
  /** Stands for the single document while there is none. */
  def?: unknown;
  transform?: (value: unknown, parameter: unknown) => unknown;
  /** The parameter of `transform`, or the function that gives it for the component's properties. */
  transformParams?: unknown;
}
export type MeteorQuerySpec =
  | { type: 'subscription'; name: string; args?: Given<unknown[]> }
  | { type: 'query'; name: string; options: QueryOptions }
  | { type: 'raw-query'; name: string };

/** Entries by the name of their property; the blocks `$manager` and `$resident` are for users of that role. */
export interface Specification {
  $manager?: Given<Specification>;
  $resident?: Given<Specification>;
  [name: string]: MeteorQuerySpec | Given<Specification> | undefined;
}

const roles: Record<string, string> = { $manager: 'manager', $resident: 'occupant' };

export const resolve = <Value>(given: Given<Value>, props: Properties) =>
  typeof given === 'function' ? (given as (props: Properties) => Value)(props) : given;

/** The entries that count for a user of that role. */
export const readSpecification = (
  specification: Given<Specification>,
  props: Properties,
  role?: string,
): [string, MeteorQuerySpec][] =>
  Object.entries(resolve(specification, props)).flatMap(([name, entry]) => {
    if (!roles[name]) return [[name, entry as MeteorQuerySpec]];
    return roles[name] === role ? readSpecification(entry as Given<Specification>, props, role) : [];
  });

export const subscribeTo = (name: string, ...args: unknown[]): MeteorQuerySpec => ({
  type: 'subscription',
  name,
  args,
});

export const queryCollection = (name: string, options: QueryOptions = {}): MeteorQuerySpec => ({
  type: 'query',
  name,
  options,
});

export const findOneDocument = (name: string, options: QueryOptions = {}) =>
  queryCollection(name, { ...options, single: true });

export const rawCollection = (name: string): MeteorQuerySpec => ({ type: 'raw-query', name });
