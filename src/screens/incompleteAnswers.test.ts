import { getUserContact } from '~/server/contactService';
import { getFeedback } from '~/server/feedbackService';
import { Meteor } from '~/server/meteor';
import { getResourcesFilterOptions } from '~/server/resourcesService';
import { circlesService } from './Circles/circlesService';
import { incidentOffers } from './Incidents/incidentService';
import { MobileKeys } from './MobileKeys/mobileKeysService';
import { getClass, getClasses } from './TcgGym/tcgService';
import { getVeveviDReservations } from './Vevevid/vevevidService';
import { getPaidItems } from './Wallet/credits/creditsService';

const span = { start: '2026-12-10', end: '2026-12-11', page: 1, perPage: 9 };
const start = '2026-12-10T09:00:00';

// Records of many years hold null where newer ones hold nothing, and whole answers can be null.
test.each<[name: string, ask: () => Promise<unknown>, answer: unknown, expected: unknown]>([
  ['a person', () => getUserContact('u', 'c'), null, {}],
  ['the managers of incidents', () => incidentOffers.getAllowedManagers('c'), null, []],
  ['the kinds of incidents', () => incidentOffers.getTypes('c'), [null, { _id: 't', value: null }], [{ _id: 't' }]],
  ['a declarer of whom nothing is known', () => incidentOffers.getDeclarerBuildingInfo('c', 'u'), null, undefined],
  ['ratings of a module', () => getFeedback('c', 'marketPlace'), null, []],
  ['items that credits pay for', () => getPaidItems('c'), null, []],
  [
    'groups of services',
    () => circlesService.getServices('c', 'Product'),
    [null, { label: null, services: null }],
    [{ label: '', services: [] }],
  ],
  [
    'classes, of which one is on no day',
    () => getClasses('c', span),
    [
      { _id: 'a', start: null },
      { _id: 'b', start, end: null },
    ],
    [{ _id: 'b', start, end: start }],
  ],
  [
    'a class that has no end',
    () => getClass('c', 'b'),
    { _id: 'b', start, end: null },
    { _id: 'b', start, end: start },
  ],
  ['the doors of a building that has none', async () => (await MobileKeys.getDoors('c')).doors, null, []],
  [
    'a key that opens nothing',
    () => MobileKeys.getCards('c'),
    [{ doorOperations: [{ operation: 'guest', doors: null }] }],
    [{ doorOperations: [{ operation: 'guest' }] }],
  ],
  [
    'bookings that open doors at no time',
    () => getVeveviDReservations('c'),
    { reservations: [{ reservationId: 'r', startTime: null }], usersData: null },
    { reservations: [], usersData: undefined },
  ],
  [
    'what resources are searched by',
    () => getResourcesFilterOptions('c'),
    { typeOptions: null, tagOptions: ['quiet'] },
    { typeOptions: [], tagOptions: ['quiet'], floorOptions: [], availableServices: [] },
  ],
])('an answer with gaps gives %s', async (_, ask, answer, expected) => {
  jest.spyOn(Meteor, 'call').mockResolvedValue(answer);
  expect(await ask()).toEqual(expected);
});
