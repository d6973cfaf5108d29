/** Numbers by their names, and the names by their numbers: kits speak in numbers. */
const numbered = <Values extends Record<string, number>>(values: Values) =>
  ({ ...values, ...Object.fromEntries(Object.entries(values).map(([name, number]) => [number, name])) }) as Values &
    Readonly<Record<number, string | undefined>>;

/** What the STid kit of Android tells. */
export const StidEventStatus = numbered({
  INIT_END: 0,
  UPDATE_V_LIST: 1,
  DOWNLOAD_VCARD_START: 2,
  DOWNLOAD_VCARD_END: 3,
  AUTH_DETECTED: 4,
  AUTH_COMPLETE: 5,
} as const);

/** What that of iOS tells: the same numbers mean other things. */
export const StidEventStatusNew = numbered({
  INIT_END: 0,
  UPDATE_V_LIST: 1,
  AUTH_DETECTED: 2,
  AUTH_COMPLETE: 3,
} as const);

/** How far the opening of a door is. Other features use the numbers from 1 on too. */
export const StidAuthentificationState = numbered({
  INITIAL_STATE: 0,
  AUTHENTIFICATION_IN_PROGRESS: 1,
  AUTHENTIFICATION_DONE: 2,
  AUTHENTIFICATION_ERROR: 3,
} as const);

export const WRAccessType = numbered({
  PERMANENT: 0,
  /** For the time of a booking. */
  TEMPORARY: 1,
} as const);
