import type { UserDocument } from '~/server/meteor/documents';
import { findAcceptingCondo, findRefusingCondos, getOpenCondos, isInvited } from './occupantRules';

test.each<[string, Partial<UserDocument>, string | null, boolean]>([
  ['somebody invited to the selected building', { pendings: ['mill'], noPassword: true }, 'mill', true],
  ['somebody invited, on a server that tells no more', { pendings: ['mill'] }, null, true],
  ['somebody invited elsewhere', { pendings: ['mill'], noPassword: true }, 'yard', false],
  ['a new account', { pendings: ['mill'], pending: true }, 'mill', false],
  ['a neighbour who wants to join too', { condos: ['yard'], pendings: ['mill'], noPassword: false }, 'mill', false],
  ['a member', { condos: ['mill'] }, null, false],
])('a password is waited for: %s', (_, user, selectedId, expected) => {
  expect(isInvited(user, selectedId)).toBe(expected);
});

const person = (user: Partial<UserDocument>): UserDocument => ({ _id: 'ada', ...user });
const roles = { home: 'tenant', mill: 'tenant', yard: 'guest', dock: 'guest' };
const asksTwice = person({ condos: ['home'], pendings: ['mill', 'yard'], roles });
const namedCompany = person({ condos: ['home'], roles });
const everywhere = () => true;

test.each([
  ['the selected building', asksTwice, 'dock', everywhere, 'dock', ['dock']],
  ['buildings in which they wait', asksTwice, null, everywhere, 'yard', ['mill']],
  ['buildings in which the manager decides', asksTwice, null, (id: string) => id === 'mill', 'mill', ['mill']],
  ['buildings of the company, never their own', namedCompany, null, everywhere, 'dock', ['mill', 'yard', 'dock']],
  ['no building', person({}), null, everywhere, '', []],
])('a yes and a no are about %s', (_, user, selectedId, mayDecide, accepting, refusing) => {
  expect(findAcceptingCondo(user, selectedId, mayDecide)).toBe(accepting);
  expect(findRefusingCondos(user, selectedId, mayDecide)).toEqual(refusing);
});

test('a manager opens the buildings of both, and those known in which the occupant waits', () => {
  const pendings = ['yard', 'far'];
  expect(getOpenCondos({ condos: ['mill', 'away', 'home'], pendings }, ['home', 'mill'], ['yard', 'home'])).toEqual([
    'mill',
    'home',
    'yard',
  ]);
  expect(getOpenCondos({ pendings }, ['home'], ['yard'])).toEqual([]);
});
