import { allLogins, regionLogin } from './accounts/loginModules';
import { Meteor as Client } from './Meteor';

/** The realtime client of the whole application. */
export const Meteor = new Client(allLogins);

/** A client of its own, to sign in on another region's server. */
export const getMeteor = () => new Client(regionLogin);
