export { type LogoutOptions, Session } from './Session';
export { VlxMeteor } from './VlxMeteor';
