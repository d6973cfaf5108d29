import { numbered } from '~/platform/kits';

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
