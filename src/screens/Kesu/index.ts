/** The building's posts as a screen, for the home. */
export { NewFeed } from './NewFeed';
