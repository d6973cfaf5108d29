/** One value in the seven languages. American English is left out where it says the same as British English. */
export interface Languages<Value> {
  en: Value;
  'en-US'?: Value;
  fr: Value;
  it: Value;
  es: Value;
  de: Value;
  pt: Value;
}

export type Locale = keyof Languages<unknown>;

/** A key's texts are of one kind in all languages. The forms of a plural are a record of `zero`, `one` and `other`. */
type Row = Languages<string> | Languages<readonly string[]> | Languages<Readonly<Record<string, string>>>;

export type Value = Row['en'];

export type Rows = Readonly<Record<string, Row>>;
