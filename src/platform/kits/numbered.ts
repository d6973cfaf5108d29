/** Numbers by their names, and the names by their numbers: kits speak in numbers. */
export const numbered = <Values extends Record<string, number>>(values: Values) =>
  ({ ...values, ...Object.fromEntries(Object.entries(values).map(([name, number]) => [number, name])) }) as Values &
    Readonly<Record<number, string | undefined>>;
