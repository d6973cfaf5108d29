const reviveMembers = (holder: Record<string, unknown>) => {
  for (const name of Object.keys(holder)) holder[name] = revive(holder[name]);
  return holder;
};

/** A record with one of these names as its only member stands for a value that JSON lacks. */
const readers = new Map<string, (content: never) => unknown>([
  ['$date', (time: number) => new Date(time)],
  ['$binary', (base64: string) => Uint8Array.from(atob(base64), (character) => character.charCodeAt(0))],
  ['$InfNaN', (sign: number) => sign * Number.POSITIVE_INFINITY],
  // The record inside only looks like one of the others.
  ['$escape', reviveMembers],
]);

const revive = (value: unknown): unknown => {
  if (typeof value !== 'object' || value === null) return value;
  const names = Object.keys(value);
  const read = names.length === 1 ? readers.get(names[0] as string) : undefined;
  return read ? read(Object.values(value)[0] as never) : reviveMembers(value as Record<string, unknown>);
};

const toBase64 = (bytes: Uint8Array) => btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));

const looksEncoded = (value: object) => {
  const names = Object.keys(value);
  return names.length === 1 && readers.has(names[0] as string);
};

const encode = (value: unknown): unknown => {
  if (typeof value === 'number') return Number.isFinite(value) ? value : { $InfNaN: Math.sign(value) || 0 };
  if (typeof value !== 'object' || value === null) return value;
  if (value instanceof Date) return { $date: value.getTime() };
  if (value instanceof Uint8Array) return { $binary: toBase64(value) };
  if (Array.isArray(value)) return value.map(encode);
  if ('toJSON' in value) return value;
  const members = Object.fromEntries(Object.entries(value).map(([name, member]) => [name, encode(member)]));
  return looksEncoded(value) ? { $escape: members } : members;
};

/** The server's JSON, in which dates, bytes and numbers without end have a form of their own. */
export const parseEjson = (text: string): unknown => {
  const value = JSON.parse(text);
  return text.includes('"$') ? revive(value) : value;
};

export const stringifyEjson = (value: unknown) => JSON.stringify(encode(value));
