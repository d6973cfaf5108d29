import { modules } from '~/screens/modules';
import { registerModules } from '../registry';
import type { Role } from '../types';
import { findTarget, opensLoggedOut } from './targets';

beforeAll(() => registerModules(modules));

test.each<[string, string | undefined, object, Role, string, object]>([
  ['ads', undefined, { postId: 'P' }, 'occupant', 'push classifieds.details', { adsId: 'P' }],
  ['event-update', undefined, { event: { _id: 'E' }, post: null }, 'occupant', 'push events.detail', { postId: 'E' }],
  ['event-deleted', undefined, { postId: 'E' }, 'occupant', 'tab events.index', { postId: 'E' }],
  ['newFeed', undefined, { postId: 'P' }, 'occupant', 'push kesu.details', { postId: 'P' }],
  ['incident-contact', undefined, { postId: 'P' }, 'occupant', 'push incidents.compose', {}],
  [
    'marketPlace-manager',
    undefined,
    { orderId: 'O', postId: 'S' },
    'manager',
    'push marketPlace.managerOrderDetails',
    { serviceId: 'S' },
  ],
  ['market-place-tab', 'index', {}, 'manager', 'tab marketPlace.managerIndex', {}],
  ['mobileKeys', undefined, {}, 'occupant', 'modal assaAbloy.mobileAccess', {}],
  [
    'reservation',
    'details',
    { reservation: { _id: 'R' }, postId: 'P' },
    'occupant',
    'push reservations.details',
    { reservationId: 'R' },
  ],
  ['reservation-confirm', undefined, { postId: 'T' }, 'occupant', 'push reservations.confirmUbigreen', { token: 'T' }],
  ['reservation-map', 'details', {}, 'occupant', 'tab reservations.index', {}],
  [
    'reservations',
    'newBooking_workstation',
    {},
    'occupant',
    'push reservations.newBooking',
    { filterCriteria: { criteriaType: 'later', types: ['workstation'] } },
  ],
  ['validate_user', undefined, {}, 'manager', 'tab trombi.managerIndex', { selectedTab: 1 }],
  ['wallet', undefined, { initialPage: 2 }, 'occupant', 'tab digitalWallet.index', { initialPage: 2 }],
  ['wallet', 'transactions', { a: 1 }, 'manager', 'push digitalWallet.transactions', { a: 1 }],
  [
    'requestCenter',
    undefined,
    { ticketId: 'T', more: 1 },
    'occupant',
    'push requestCenter.ticketInfo',
    { ticketId: 'T' },
  ],
  ['HVK', undefined, {}, 'occupant', 'tab uniqueLink.myhvk', {}],
  ['toDoToday', 'communityIndex', {}, 'occupant', 'tab toDoToday.communityIndex', {}],
])('%s with %s and %j opens for an %s %s', async (key, extraKey, data, role, expected, props) => {
  const target = await findTarget(modules, { key, extraKey, data: { ...data } }, role);
  expect(`${target?.kind} ${target?.screen}`).toBe(expected);
  expect(target?.props).toMatchObject(props);
});

test('what no module answers to leads nowhere', async () => {
  expect(await findTarget(modules, { key: 'test_pn', data: {} })).toBeUndefined();
  expect(await findTarget(modules, { key: 'events', extraKey: 'gone', data: {} })).toBeUndefined();
});

test.each([
  ['login', 'setPassword', true, true],
  ['reservations', 'confirmUbigreen', true, false],
  ['reservations', 'details', false, false],
])('%s.%s opens while nobody is signed in: %s; if need be after the logout: %s', async (key, extraKey, ...expected) => {
  const target = await findTarget(modules, { key, extraKey, data: { reservationId: 'R' } });
  const answers = target && [false, true].map((isSignedIn) => opensLoggedOut(modules, target, isSignedIn));
  expect(answers).toEqual(expected);
});
