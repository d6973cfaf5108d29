/*
 * Checks which topics are offered to each role and how stored flags add up to an overall on or
 * off. The two access builders stand in for a building's modules and a user's rights, so the tests
 * need no stored buildings.
 */
import { type Access, checkAppPnActive, getMailTopics, getPushTopics, isAnyMailOn } from './notificationTopics';

/** Everything but what is named. */
const without = (...missing: string[]): Access => ({
  // Modules and rights share one list of names, so without('incidents') takes away a module and
  // without('incident.see') a right.
  hasModule: (module) => !missing.includes(module),
  hasAnywhere: () => true,
  hasRight: (right) => !missing.includes(right),
});
/**
 * The reverse of without: whatever isn't named is refused, whether module or right.
 */
const only = (...names: string[]): Access => ({
  hasModule: (module) => names.includes(module),
  hasAnywhere: (module) => names.includes(module),
  hasRight: (right) => names.includes(right),
});
/**
 * Keeps the order of the topics, which is why the long lists are sorted before they are compared.
 */
const offered = (topics: { flag: string; isOffered: boolean }[]) =>
  topics.filter(({ isOffered }) => isOffered).map(({ flag }) => flag);

// Full access is given in both cases, so the difference between the lists comes from the role
// alone.
test('mails have other names for managers, who get none of the occupants’ messages', () => {
  const common = ['notif_emails_marketPlace', 'forum_forum', 'classifieds', 'newFeed', 'requestCenter'];
  expect(offered(getMailTopics(false, without())).sort()).toEqual(
    [...common, 'incident', 'reservation', 'actualite', 'msg_resident', 'msg_gestion'].sort(),
  );
  expect(offered(getMailTopics(true, without())).sort()).toEqual(
    [...common, 'incidents', 'reservations', 'actualites', 'messenger'].sort(),
  );
});

// Flags that are missing altogether mean on, but once there is a record a topic needs a stored
// true and has to be counted. Bookings count by their module alone, and the request center isn't
// counted even when its flag is true.
test.each([
  ['never set', undefined, without(), true],
  ['all off', { incident: false }, without(), false],
  ['one on', { incident: true, forum_forum: false }, without(), true],
  ['one on without its module', { incident: true }, without('incidents'), false],
  ['one on without its right', { incident: true }, without('incident.see'), false],
  ['bookings on, which need no right here', { reservation: true }, without('reservation.see'), true],
  ['only what is not counted', { requestCenter: true }, without(), false],
])('mails: %s', (_, flags, access, expected) => {
  expect(isAnyMailOn(flags, getMailTopics(false, access))).toBe(expected);
});

// The total is 2 in each case because two modules are present. No right is granted, which shows
// that the count of push topics doesn't ask for rights. The flag of the classifieds module is ads,
// and usefulDocs stays out because its module is missing.
test.each([
  ['nothing known of the user', undefined, { pushNotification: false, active: 0, total: 2 }],
  ['nothing set in this building', { notification: { B2: {} } }, { pushNotification: true, active: 2, total: 2 }],
  ['one on', { notification: { B1: { forum: true, ads: false } } }, { pushNotification: true, active: 1, total: 2 }],
  [
    'one on that is not there',
    { notification: { B1: { usefulDocs: true } } },
    { pushNotification: false, active: 0, total: 2 },
  ],
])('push notifications: %s', (_, document, expected) => {
  expect(checkAppPnActive(document, { id: 'B1' }, only('forum', 'classifieds'))).toEqual(expected);
});

// Messages need the messenger module, a module for the people written to and the matching right.
// The manager in the last case holds only the occupant's right, so nothing is offered.
test.each([
  ['no messenger', false, only('messengerResident', 'messenger.writeToResident'), []],
  ['with occupants', false, only('messenger', 'messengerResident', 'messenger.writeToResident'), ['messenger']],
  ['with managers', false, only('messenger', 'messengerGestionnaire', 'messenger.writeToManager'), ['messenger']],
  ['a manager', true, only('messenger', 'messengerGestionnaire', 'messenger.writeToManager'), []],
])('push notifications of messages: %s', (_, isManager, access, expected) => {
  expect(offered(getPushTopics(isManager, access))).toEqual(expected);
});
