import type { Resource } from '~/screens/Booking';
import { Meteor } from '~/server/meteor';
import { findResources } from './foundResources';

/** Still to come by the building's clock, too, wherever the phone is. */
const start = new Date();
start.setDate(start.getDate() + 2);
start.setHours(10, 0, 0, 0);
const end = new Date(new Date(start).setHours(11));
const booking = { start, end, userId: 'ada', userFirstName: 'Ada' };
const everyDay = [{ start: 0, end: 7 * 24 * 60 }];

const add = (name: string, type: string, isTaken = false): Resource => ({
  _id: name,
  condoId: 'home',
  name,
  type,
  openHours: everyDay,
  takenSlots: isTaken ? [{ day: '', takenSlots: [booking] }] : [],
});
const resources = [
  add('Zulu', 'meeting'),
  add('Alpha', 'meeting', true),
  add('écluse', 'meeting'),
  add('Desk 2', 'workstation'),
  add('Desk 10', 'workstation', true),
];

beforeEach(() => {
  jest.spyOn(Meteor, 'rawCollection').mockReturnValue({});
});

test.each([
  ['rooms that are free come first', ['meeting'], ['écluse available', 'Zulu available', 'Alpha booked Ada']],
  ['desks keep their places', ['workstation'], ['Desk 10 booked Ada', 'Desk 2 available']],
])('%s', (_, types, found) => {
  const criteria = { types, startDate: start, endDate: end };
  const lines = findResources(resources, criteria, start).map(({ resource, status, booker }) =>
    [resource.name, status, booker?.userFirstName].filter(Boolean).join(' '),
  );
  expect(lines).toEqual(found);
});
