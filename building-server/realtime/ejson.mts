const isDate = (value: unknown): value is { $date: number } =>
  typeof value === 'object' && value !== null && '$date' in value && typeof value.$date === 'number';

/** Dates travel as `{"$date": milliseconds}`. */
export const readMessage = (text: string): unknown =>
  JSON.parse(text, (_key, value) => (isDate(value) ? new Date(value.$date) : value));

export const writeMessage = (message: object) =>
  JSON.stringify(message, function (this: Record<string, unknown>, key, value) {
    // The value is already a text here: dates turn themselves into one.
    const original = this[key];
    return original instanceof Date ? { $date: original.getTime() } : value;
  });
