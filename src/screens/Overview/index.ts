/** The managers' home, for whoever chooses the home screen. */
export const loadOverview = () => import('./OverviewScreen');
