/** The home screen of both roles: what it shows depends on the building, the user's rights and their role. */
export const loadHome = () => import('./FeedSelector');
