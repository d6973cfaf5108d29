/*
 * Checks the texts that rows show for a conversation, in the user's own list and in the managers'
 * list. The real view and naming functions run over a small map of people; only the signed-in user
 * is faked, through spies on the getters of Meteor. The faked getter reads `role` when it is
 * called, so a test has to set the role before it asks for a name.
 */
import { Meteor } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import type { Conversation } from './conversation';
import { getName, getSubject } from './conversationHelpers';
import { describeForManagers, getPersonalView } from './conversationRows';

const person = (firstname: string): UserDocument => ({ _id: firstname, profile: { firstname, lastname: 'Reed' } });
/**
 * Ids equal first names here. 'gone' has no entry, so looking it up gives undefined, like somebody
 * the device doesn't know.
 */
const people = Object.fromEntries(['Me', 'Ada', 'Ben', 'Cem'].map((name) => [name, person(name)]));
const conversation = (fields: Partial<Conversation>): Conversation => ({
  _id: 'one',
  condoId: 'mill',
  target: 'occupant',
  participants: ['Me', 'Ada'],
  updatedAt: new Date(),
  ...fields,
});

let role: UserDocument['role'];
beforeEach(() => {
  jest.spyOn(Meteor, 'user', 'get').mockImplementation(() => ({ role }));
  jest.spyOn(Meteor, 'userId', 'get').mockReturnValue('Me');
});

test("an occupant's request stands under the managers, with its last message", () => {
  role = 'occupant';
  const request = { incidentType: 'question', incidentId: 'leak', managerInCharge: ['Ada'], participants: ['Me'] };
  // 'Me' is left out of the participants, and the personal view drops the manager in charge, so no
  // name remains and the general word for managers is used.
  const view = getPersonalView(
    conversation({ ...request, target: 'manager', lastMsgUserId: 'Ada', lastMsgString: 'On our way' }),
    people,
  );
  expect([getName(view).name, getSubject(view)]).toEqual([t('MANAGER'), 'Ada: On our way']);
});

test('only managers see in their private list that somebody has left', () => {
  const group = conversation({ participants: ['Me', 'Ada', 'gone'] });
  role = 'occupant';
  expect(getName(getPersonalView(group, people)).name).toBe('Ada Reed');
  role = 'manager';
  // The private view keeps an unknown person as undefined, which is named as a deactivated
  // account; the other view drops that entry.
  expect(getName(getPersonalView(group, people, true)).name).toBe(`Ada Reed, ${t('DEACTIVATED_ACCOUNT')}`);
});

test.each<[string, Partial<Conversation>, ReturnType<typeof describeForManagers>]>([
  [
    'its people, whatever name they gave it',
    { name: 'Terrace', createdBy: 'Ada', participants: ['Ada', 'Ben', 'Me', 'Cem', 'gone'] },
    { author: 'Ada Reed', subtitle: 'Ada Reed, Ben Reed, Cem Reed', others: ['Ben Reed', 'Cem Reed'] },
  ],
  [
    'an author who has left',
    { createdBy: 'gone', participants: ['gone', 'Ben'] },
    { author: t('DEACTIVATED_ACCOUNT'), subtitle: 'Ben Reed', others: ['Ben Reed'] },
  ],
])("a row of the management's conversations tells %s", (_, fields, texts) => {
  role = 'manager';
  expect(describeForManagers(conversation({ target: 'manager', ...fields }), people)).toEqual(texts);
});
