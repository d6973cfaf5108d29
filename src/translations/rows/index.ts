import type { Rows } from '../row';
import { actions } from './actions';
import { ads } from './ads';
import { amenities } from './amenities';
import { attendance } from './attendance';
import { badgeKits } from './badgeKits';
import { badges } from './badges';
import { bookings } from './bookings';
import { content } from './content';
import { directory } from './directory';
import { events } from './events';
import { feed } from './feed';
import { files } from './files';
import { formats } from './formats';
import { forum } from './forum';
import { gym } from './gym';
import { incidents } from './incidents';
import { laundry } from './laundry';
import { lists } from './lists';
import { lockers } from './lockers';
import { marketplace } from './marketplace';
import { menus } from './menus';
import { messages } from './messages';
import { messenger } from './messenger';
import { money } from './money';
import { notificationSettings } from './notificationSettings';
import { parking } from './parking';
import { partners } from './partners';
import { priceLabels } from './priceLabels';
import { profile } from './profile';
import { recurrence } from './recurrence';
import { requestCenter } from './requestCenter';
import { resources } from './resources';
import { restaurants } from './restaurants';
import { rights } from './rights';
import { rightTitles } from './rightTitles';
import { roomControl } from './roomControl';
import { signIn } from './signIn';
import { time } from './time';
import { visitors } from './visitors';
import { wallet } from './wallet';
import { words } from './words';

/** Searched in this order. A family is evaluated when a search comes to it: the last ones wait for the first screen. */
const families: (() => Rows)[] = [
  () => actions,
  () => ads,
  () => attendance,
  () => badgeKits,
  () => badges,
  () => bookings,
  () => content,
  () => directory,
  () => events,
  () => feed,
  () => formats,
  () => forum,
  () => gym,
  () => incidents,
  () => laundry,
  () => lockers,
  () => marketplace,
  () => menus,
  () => messages,
  () => messenger,
  () => parking,
  () => partners,
  () => profile,
  () => recurrence,
  () => requestCenter,
  () => resources,
  () => restaurants,
  () => roomControl,
  () => signIn,
  () => visitors,
  () => wallet,
  () => words,
  () => amenities,
  () => files,
  () => lists,
  () => money,
  () => notificationSettings,
  () => priceLabels,
  () => rightTitles,
  () => rights,
  () => time,
];

export const findRow = (key: string) => families.find((family) => Object.hasOwn(family(), key))?.()[key];
