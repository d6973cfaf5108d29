export { StidAuthentificationState, StidEventStatus, StidEventStatusNew, WRAccessType } from './enumerations';
export { type AccessCredential, readDisplayName, StidAuthentificationScreen } from './StidAuthentificationScreen';
