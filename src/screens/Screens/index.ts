/** Also shown as a modal. */
export const loadSatisfactionScreen = () => import('./SatisfactionScreen');
