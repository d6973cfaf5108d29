import {
  accounts,
  endSession,
  findSession,
  hasPassword,
  type Session,
  startSession,
} from '../../building/accounts.mts';
import { findByAddress, users } from '../../building/people.mts';
import { type Feature, method, openMethod, publication, type Visitor } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, optional, record, text } from '../shapes.mts';

const hasToken = record({ resume: text });
const hasCredentials = record({
  user: record({ email: optional(text), username: optional(text) }),
  password: record({ digest: text }),
});

const signIn = ({ device }: Visitor, { user, token, tokenExpires }: Session, type: string) => {
  device.signIn(user._id, token);
  return { id: user._id, token, tokenExpires, type };
};

const feature: Feature = {
  always: publication([], ({ user }) => ({ users: [user] })),
  methods: {
    login: openMethod([anything], (visitor, request) => {
      const { building } = visitor;
      if (hasToken(request)) {
        const session = findSession(building, request.resume);
        if (!session) throw new ServerError(403, "You've been logged out by the server. Please log in again.");
        return signIn(visitor, session, 'resume');
      }
      if (!hasCredentials(request)) throw new ServerError(400, 'Unrecognized options for login request');
      const user = findByAddress(building, request.user.email ?? request.user.username ?? '');
      if (!user) throw new ServerError(403, 'User not found');
      if (!building.get(accounts, user._id)?.isActivated) {
        throw new ServerError(403, 'Your account is not activated yet');
      }
      if (!hasPassword(building, user._id, request.password.digest)) throw new ServerError(403, 'Incorrect password');
      return signIn(visitor, startSession(building, user), 'password');
    }),
    logout: openMethod([], ({ building, device }) => {
      if (device.token) endSession(building, device.token);
      device.signOut();
    }),
    me: method([], ({ user: { lastCondoId, condos } }) => ({ lastCondoId, condos })),
    'delete-user-account': method([], ({ building, user, device }) => {
      building.remove(users, user._id);
      device.signOut();
    }),
  },
};
export default feature;
