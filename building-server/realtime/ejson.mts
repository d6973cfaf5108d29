/**
 * Translates messages between JSON text and values that JSON lacks: dates, bytes and numbers that
 * are not finite. `readMessage` parses and then revives the marked records; `writeMessage` marks
 * the values and then makes the text. `read` and `write` mirror each other, so a new kind needs
 * both an entry in `kinds` and a case in `write`.
 */
type Fields = Record<string, unknown>;

/** Values that JSON lacks travel as a record with one member, whose name tells the kind. */
const kinds: Record<string, (content: never) => unknown> = {
  $date: (time: number) => new Date(time),
  $binary: (base64: string) => new Uint8Array(Buffer.from(base64, 'base64')),
  // The signs 1 and -1 give the two infinities, and 0 times infinity gives NaN.
  $InfNaN: (sign: number) => sign * Number.POSITIVE_INFINITY,
  // A record that only looks like one of the others.
  $escape: (fields: Fields) => mapFields(fields, read),
};

/**
 * Only a record with exactly one member counts, so { $date: 5, name: 'x' } stays plain.
 * `Object.hasOwn` keeps inherited names such as 'toString' out.
 */
const kindOf = (fields: Fields) => {
  const [name = '', ...others] = Object.keys(fields);
  return others.length === 0 && Object.hasOwn(kinds, name) ? name : undefined;
};

const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

const mapFields = (fields: Fields, change: (value: unknown) => unknown) =>
  Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, change(value)]));

const read = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(read);
  if (!isRecord(value)) return value;
  const kind = kindOf(value);
  return kind ? kinds[kind]?.(value[kind] as never) : mapFields(value, read);
};

const write = (value: unknown): unknown => {
  // `Math.sign` of NaN is NaN again, which `|| 0` turns into 0.
  if (typeof value === 'number') return Number.isFinite(value) ? value : { $InfNaN: Math.sign(value) || 0 };
  if (value instanceof Date) return { $date: value.getTime() };
  if (value instanceof Uint8Array) return { $binary: Buffer.from(value).toString('base64') };
  if (Array.isArray(value)) return value.map(write);
  if (!isRecord(value)) return value;
  const fields = mapFields(value, write);
  // Without the wrapping, a plain { $date: 'text' } would come back as a date.
  return kindOf(value) ? { $escape: fields } : fields;
};

export const readMessage = (text: string) => read(JSON.parse(text));

export const writeMessage = (message: object) => JSON.stringify(write(message));
