/** The home screen of both roles: what it shows depends on the building, the user's rights and their role. */
export const loadHome = () => import('./FeedSelector');

/** Loads it ahead of time, for whoever will see it next. */
export const prepareHome = () => {
  loadHome().catch(() => undefined); // it is loaded again when it opens
};
