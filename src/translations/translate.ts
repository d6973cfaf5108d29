import { locale as localeOfRun } from './locale';
import type { Locale, Value } from './row';
import type { lists } from './rows/lists';
import { translationTables } from './tables';

/** Values for the `{{name}}` placeholders of a text; `count` also chooses between the forms of a plural. */
interface Options {
  count?: number;
  /** Reads another language for this one call. */
  locale?: Locale;
  [name: string]: string | number | boolean | null | undefined;
}

type Translation<Key extends string> = Key extends keyof typeof lists ? (typeof lists)[Key]['en'] : string;

/** A key without a text must still say something to the user: CHECKED_IN reads "CHECKED IN", notFound "not found". */
const guess = (key: string) =>
  key
    .slice(key.lastIndexOf('.') + 1)
    .replaceAll('_', ' ')
    .replace(/([a-z])([A-Z])/g, (_, before: string, capital: string) => `${before} ${capital.toLowerCase()}`);

const member = (value: unknown, name: string) =>
  typeof value === 'object' && value !== null && Object.hasOwn(value, name)
    ? (value as Record<string, unknown>)[name]
    : undefined;

/** A dot in a key asks for a member of an object. */
const find = (key: string, locale: Locale) => {
  const [name = '', ...members] = key.split('.');
  return members.reduce<unknown>(member, translationTables[locale].get(name)) as Value | undefined;
};

const fill = (text: string, options: Options) =>
  text.replace(/\{\{(\w+)\}\}/g, (_, name: string) => String(options[name] ?? `[${name}?]`));

const pluralForm = (value: object, count: number) => {
  if (count === 0 && Object.hasOwn(value, 'zero')) return 'zero';
  return count === 1 ? 'one' : 'other';
};

const translate = (key: string, options: Options) => {
  const value = find(key, options.locale ?? localeOfRun);
  if (value === undefined) return guess(key);
  if (typeof value === 'string') return fill(value, options);
  if (Array.isArray(value)) return value;
  if (options.count === undefined) return value;
  const form = pluralForm(value, options.count);
  return fill(String(member(value, form) ?? form), options);
};

const memory = new Map<string, unknown>();

/**
 * The text of a key in the language of this run. The few keys whose value is a list or a record give the same instance
 * at each call: leave it unchanged.
 */
export const t = <Key extends string>(key: Key, options?: Options | null) => {
  const memoryKey = options ? key + JSON.stringify(options) : key;
  if (!memory.has(memoryKey)) memory.set(memoryKey, translate(key, options ?? {}));
  return memory.get(memoryKey) as Translation<Key>;
};
