/** What an argument must look like. */
export type Shape<T> = (value: unknown) => value is T;
type Values<Shapes> = { [K in keyof Shapes]: Shapes[K] extends Shape<infer T> ? T : never };

export const anything = (_value: unknown): _value is unknown => true;
export const text = (value: unknown) => typeof value === 'string';
export const number = (value: unknown) => typeof value === 'number';
export const flag = (value: unknown) => typeof value === 'boolean';
export const date = (value: unknown): value is Date => value instanceof Date && !Number.isNaN(value.getTime());

export const oneOf =
  <T,>(values: readonly T[]) =>
  (value: unknown): value is T =>
    values.includes(value as T);
export const matching =
  (pattern: RegExp) =>
  (value: unknown): value is string =>
    typeof value === 'string' && pattern.test(value);

/** An argument that the device left out arrives as null. */
export const optional =
  <T,>(shape: Shape<T>) =>
  (value: unknown): value is T | null | undefined =>
    value === undefined || value === null || shape(value);

export const list =
  <T,>(shape: Shape<T>) =>
  (value: unknown): value is T[] =>
    Array.isArray(value) && value.every(shape);

/** A record with at least these members. */
export const record =
  <Members extends Record<string, Shape<unknown>>>(members: Members) =>
  (value: unknown): value is Values<Members> =>
    typeof value === 'object' &&
    value !== null &&
    Object.entries(members).every(([name, shape]) => shape((value as Record<string, unknown>)[name]));

/** A shape for each argument. */
export type Shapes<Args extends unknown[]> = { [Index in keyof Args]: Shape<Args[Index]> };
/** The arguments as a function takes them that may leave out the last ones: only the shapes tell their types. */
export type Given<Args extends unknown[]> = Args extends infer Known extends unknown[] ? Known : never;

export const fit = <Args extends unknown[]>(shapes: Shapes<Args>, args: unknown[]): args is Given<Args> =>
  shapes.every((shape, index) => shape(args[index]));
