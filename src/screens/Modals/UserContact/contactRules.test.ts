import type { Contact } from '~/server/contactService';
import { canOpenProfile, canSeeDetails, canWriteTo, getDetails, type Viewer } from './contactRules';

const occupant: Contact = {
  _id: '1',
  role: 'occupant',
  visibleInTrombi: true,
  visibleInMessenger: true,
  userHasMessengerRight: true,
};
const manager: Contact = { _id: '2', role: 'manager', userHasMessengerRight: true };
const [anOccupant, aManager]: Viewer[] = [
  { _id: '3', role: 'occupant' },
  { _id: '4', role: 'manager' },
];

test.each<[string, Contact, Viewer | undefined, string, string]>([
  [
    'a colleague',
    occupant,
    anOccupant,
    'trombi.see companies.seeEmployeeTab messenger.writeToResident',
    'details profile message',
  ],
  ['a colleague, with half the rights', occupant, anOccupant, 'trombi.see', 'details'],
  [
    'a hidden colleague',
    { ...occupant, visibleInTrombi: false, visibleInMessenger: false },
    anOccupant,
    'trombi.see companies.seeEmployeeTab messenger.writeToResident',
    'profile',
  ],
  ['a colleague who blocked me', { ...occupant, isBlocked: true }, anOccupant, 'messenger.writeToResident', ''],
  ['a manager', manager, anOccupant, 'trombi.see messenger.writeToManager', 'details message'],
  ['myself', occupant, occupant as Viewer, 'trombi.see companies.seeEmployeeTab messenger.writeToResident', 'details'],
  [
    'an occupant, to a manager',
    occupant,
    aManager,
    'trombi.seeOccupantDetails messenger.seeAllMsgEnterprise messenger.writeAllMsgEnterprise',
    'profile message',
  ],
  [
    'a manager, to a manager',
    manager,
    aManager,
    'managerList.seeManager messenger.seeAllMsgEnterprise',
    'details profile',
  ],
])('%s', (_name, contact, viewer = {}, rights, offered) => {
  const hasRight = (right: string) => rights.split(' ').includes(right);
  const found = [
    canSeeDetails(contact, viewer, hasRight) && 'details',
    canOpenProfile(contact, viewer, hasRight) && 'profile',
    canWriteTo(contact, viewer, hasRight) && 'message',
  ];
  expect(found.filter(Boolean).join(' ')).toBe(offered);
});

test('a manager can always be reached, others as the building shows them', () => {
  const reach = { profile: { tel: '1', telCode: '44' }, emails: [{ address: 'a@b.test' }] };
  const texts = (contact: Contact, fields: object) => getDetails(contact, fields, 'c').map(({ text }) => text);
  expect(texts({ ...manager, ...reach }, {})).toEqual(['-', '+44 1', '-', 'a@b.test']);
  expect(texts({ ...occupant, ...reach }, { company: true, email: true })).toEqual(['-', 'a@b.test']);
});
