import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { initServerStrings } from '~/server/serverStrings';
import { t } from '~/translations';
import { type ConversationView, getName, getSubject, getTargetLabel } from './conversationHelpers';

const person = (firstname: string): UserDocument => ({ _id: firstname, profile: { firstname, lastname: 'Reed' } });
const [ada, ben] = [person('Ada'), person('Ben')];
let role: UserDocument['role'];

beforeAll(async () => {
  jest.spyOn(Meteor, 'user', 'get').mockImplementation(() => ({ role }));
  jest.spyOn(Meteor, 'call').mockResolvedValueOnce({
    incidentTypes: { question: { 'value-en': 'Question' } },
    declarationDetails: { parcels: { 'value-en': 'Parcels' } },
  });
  await initServerStrings();
});

type Case = [string, UserDocument['role'], Partial<ConversationView>, string, ConversationView['user'] | string];

test.each<Case>([
  ['with a name', 'occupant', { name: 'Terrace', target: 'manager', participants: [ada] }, 'Terrace', undefined],
  ["of a manager's with one person", 'manager', { participants: [ada] }, 'Ada Reed', ada],
  ["of a manager's with several", 'manager', { participants: [ada, ben] }, 'Ada Reed, Ben Reed', undefined],
  ["of a manager's with nobody left", 'manager', {}, '', undefined],
  ['that a manager has taken on', 'occupant', { target: 'manager', managerInCharge: [ada, ben] }, 'Ada Reed', ada],
  [
    'taken on by somebody who has gone',
    'occupant',
    { target: 'manager', managerInCharge: [undefined] },
    t('DEACTIVATED_ACCOUNT'),
    undefined,
  ],
  ['begun by a manager', 'occupant', { target: 'manager', participants: [ada] }, 'Ada Reed', undefined],
  [
    'of an incident',
    'occupant',
    { target: 'manager', isIncident: true, participants: [ada] },
    t('MANAGER'),
    t('MANAGER'),
  ],
  ['with a neighbour', 'occupant', { target: 'occupant', participants: [ada] }, 'Ada Reed', 'occupant'],
  ['that greets', 'occupant', { target: 'Occupant', isWelcome: true, condo: { name: 'Mill' } }, 'Mill', 'Occupant'],
])('a conversation %s', (_, viewer, view, name, avatarTarget) => {
  role = viewer;
  expect(getName({ participants: [], ...view })).toEqual({ name, avatarTarget });
});

test.each<[string, Partial<ConversationView>, string]>([
  ['a request by its type and detail', { incidentType: 'question', subject: 'parcels' }, 'Question: Parcels'],
  [
    'one without a detail by its text',
    { incidentType: 'question', subject: '-', details: 'Lost key' },
    'Question: Lost key',
  ],
  ['one with a detail in words', { incidentType: 'question', subject: 'Keys' }, 'Question: Keys'],
  ['a message by its author', { lastMessageUser: ada, lastMsgString: 'Hello' }, 'Ada: Hello'],
  ['one with files only', { lastMessageUser: ada, lastMsgString: '' }, `Ada: ${t('SENT_A_FILE')}`],
  ['one by somebody who has gone', { lastMsgString: 'Bye' }, `${t('DEACTIVATED_ACCOUNT')}: Bye`],
  ["the bot's", { isFromChatBot: true, lastMessageUser: ada, lastMsgString: 'Hello' }, `${t('BOT')}: Hello`],
])('the subject line tells %s', (_, view, subject) => {
  expect(getSubject({ participants: [], ...view })).toBe(subject);
});

test("an occupant's title for a private conversation with a manager is no manager's", () => {
  role = 'occupant';
  expect(getTargetLabel({ target: 'manager', isPrivate: true })).toBe(t('OCCUPANT'));
  expect(getTargetLabel({ target: 'manager', isPrivate: true, isIncident: true })).toBe(t('INCIDENT'));
  role = 'manager';
  expect(getTargetLabel({ target: 'manager', isPrivate: true })).toBe(t('MANAGER_SINGULAR'));
});
