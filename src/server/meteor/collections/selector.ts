import { compare, type Fields, isEqual, isRecord, isSameKind, toInstant } from './values';

type Test<Value> = (value: Value) => boolean;

/** What stands at a path; through a list of records there are several values. */
const valuesAt = (holder: unknown, [name, ...rest]: string[]): unknown[] => {
  if (name === undefined) return [holder];
  if (Array.isArray(holder)) return holder.filter(isRecord).flatMap((record) => valuesAt(record, [name, ...rest]));
  return valuesAt(isRecord(holder) ? holder[name] : undefined, rest);
};

/** A list passes by itself or by one of its entries. */
const some =
  (test: Test<unknown>): Test<unknown[]> =>
  (values) =>
    values.some((value) => test(value) || (Array.isArray(value) && value.some(test)));

/** A missing field equals null. */
const equals = (operand: unknown) => some((value) => isEqual(value ?? null, operand ?? null));

const compares = (operand: unknown, test: Test<number>) => {
  const bound = toInstant(operand);
  return some((value) => {
    const point = toInstant(value);
    return isSameKind(point, bound) && test(compare(point, bound));
  });
};

const operators: Record<string, (operand: unknown) => Test<unknown[]>> = {
  $eq: equals,
  $ne: (operand) => {
    const isSame = equals(operand);
    return (values) => !isSame(values);
  },
  $in: (operand) => {
    const tests = (operand as unknown[]).map(equals);
    return (values) => tests.some((test) => test(values));
  },
  $exists: (operand) => (values) => values.some((value) => value !== undefined) === Boolean(operand),
  $gt: (operand) => compares(operand, (order) => order > 0),
  $gte: (operand) => compares(operand, (order) => order >= 0),
  $lt: (operand) => compares(operand, (order) => order < 0),
  $lte: (operand) => compares(operand, (order) => order <= 0),
};

const operatorsOf = (condition: unknown) =>
  isRecord(condition) && Object.keys(condition)[0]?.startsWith('$') ? Object.entries(condition) : [['$eq', condition]];

const compileField = (path: string, condition: unknown): Test<Fields> => {
  const parts = path.split('.');
  const tests = operatorsOf(condition).map(([name, operand]) => {
    const operator = operators[name as string];
    if (!operator) throw new Error(`Unknown operator ${name}`);
    return operator(operand);
  });
  return (document) => {
    const values = valuesAt(document, parts);
    return tests.every((test) => test(values));
  };
};

const combine: Record<string, (tests: Test<Fields>[]) => Test<Fields>> = {
  $or: (tests) => (document) => tests.some((test) => test(document)),
  $and: (tests) => (document) => tests.every((test) => test(document)),
};

export const compileSelector = (selector: Fields): Test<Fields> => {
  // An id that isn't known yet stands for no document, not for one without an id.
  if ('_id' in selector && !selector._id) return () => false;
  const tests = Object.entries(selector).map(([name, condition]) =>
    combine[name] ? combine[name]((condition as Fields[]).map(compileSelector)) : compileField(name, condition),
  );
  return (document) => tests.every((test) => test(document));
};
