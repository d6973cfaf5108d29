import { filter, firstValueFrom } from 'rxjs';
import { allLogins, regionLogin } from './accounts/loginModules';
import { Meteor as Client } from './Meteor';

/** The realtime client of the whole application. */
export const Meteor = new Client(allLogins);

/** Before the first connection nothing is lost yet. */
export const isConnectionLost = () => Meteor.loaded && !Meteor.getStatus().connected;

export const untilConnected = () => firstValueFrom(Meteor.watchStatus().pipe(filter(({ connected }) => connected)));

/** A client of its own, to sign in on another region's server. */
export const getMeteor = () => new Client(regionLogin);
