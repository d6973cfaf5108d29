/*
 * Signs devices in and out, by password, by an earlier token or by the proof of an identity
 * provider. Each way ends with a session that is resumed or started, and then goes through signIn,
 * which ties the device to the user and gives the app its token. A failed check throws before that
 * point, so the device stays as it was. The publication that is always on sends callers their own
 * record.
 */
import {
  accounts,
  endSession,
  findSession,
  hasPassword,
  type Session,
  startSession,
} from '../../building/accounts.mts';
import type { Building } from '../../building/building.mts';
import { readIdentity } from '../../building/identities.mts';
import { findByAddress, users } from '../../building/people.mts';
import { describeSelf } from '../describePerson.mts';
import { type Feature, method, openMethod, publication, type Visitor } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, optional, record, text } from '../shapes.mts';

/**
 * These shapes also tell the kinds of login request apart, since all of them arrive through one
 * method.
 */
const hasToken = record({ resume: text });
const hasIdentity = record({ vlxToken: text });
const hasPasswordDigest = record({
  user: record({ email: optional(text), username: optional(text) }),
  password: record({ digest: text }),
});

/**
 * Finds the session that belongs to the token and starts no new one, so the app gets back the
 * token it sent.
 */
const resume = (building: Building, token: string) => {
  const session = findSession(building, token);
  if (!session) throw new ServerError(403, "You've been logged out by the server. Please log in again.");
  return session;
};

/**
 * Checks in a fixed order, each with a reason of its own: whether the address is known, whether
 * the account is activated, and last the password. So somebody who hasn't accepted an invitation
 * hears that, and not that the password is wrong. What arrives is a digest of the password.
 */
const checkPassword = (building: Building, address: string, digest: string) => {
  const user = findByAddress(building, address);
  if (!user) throw new ServerError(403, 'User not found');
  if (!building.get(accounts, user._id)?.isActivated) throw new ServerError(403, 'Your account is not activated yet');
  if (!hasPassword(building, user._id, digest)) throw new ServerError(403, 'Incorrect password');
  return startSession(building, user);
};

/** For those whom an identity provider has signed in. */
const checkIdentity = (building: Building, proof: string) => {
  // A proof that yields no address is looked up as an empty one, and ends in the same refusal when
  // nobody is found.
  const user = findByAddress(building, readIdentity(proof) ?? '');
  if (!user) throw new ServerError(403, 'Email is not registered');
  return startSession(building, user);
};

const signIn = ({ device }: Visitor, { user, token, tokenExpires }: Session, type: string) => {
  device.signIn(user._id, token);
  return { id: user._id, token, tokenExpires, type };
};

const feature: Feature = {
  always: publication([], (caller) => ({ users: [describeSelf(caller)] })),
  methods: {
    login: openMethod([anything], (visitor, request) => {
      const { building } = visitor;
      // The first shape that fits decides: a request with both a token and a password is treated
      // as a resumed session.
      if (hasToken(request)) return signIn(visitor, resume(building, request.resume), 'resume');
      if (hasIdentity(request)) return signIn(visitor, checkIdentity(building, request.vlxToken), 'vlx');
      if (!hasPasswordDigest(request)) throw new ServerError(400, 'Unrecognized options for login request');
      const { user, password } = request;
      // The email goes before the username, and either is looked up as an address.
      return signIn(visitor, checkPassword(building, user.email ?? user.username ?? '', password.digest), 'password');
    }),
    ssLoginWithOKTA: openMethod([record({ jwt: text })], (visitor, { jwt }) => {
      // Keeps what follows the first colon: 'abc:def' gives 'def'. Without a colon indexOf gives
      // -1, the slice starts at 0 and the whole text is kept.
      const accessToken = jwt.slice(jwt.indexOf(':') + 1);
      return signIn(visitor, checkIdentity(visitor.building, accessToken), 'okta');
    }),
    ssLoginWithAzure: openMethod([record({ accessToken: text, subdomain: text })], (visitor, { accessToken }) =>
      signIn(visitor, checkIdentity(visitor.building, accessToken), 'azure'),
    ),
    ssLoginWithSAML: openMethod([record({ userExternalId: text, condoId: text })], (visitor, identity) => {
      const session = checkIdentity(visitor.building, identity.userExternalId);
      // A known identity isn't enough here: the building named in the request must be among the
      // person's own before the device is signed in.
      if (!session.user.condos.includes(identity.condoId)) throw new ServerError(403, 'Account not found');
      return signIn(visitor, session, 'saml');
    }),
    logout: openMethod([], ({ building, device }) => {
      // Ending the session is what makes the token useless for a later resume; signing out the
      // device alone wouldn't. A device that has no token is just signed out.
      if (device.token) endSession(building, device.token);
      device.signOut();
    }),
    me: method([], ({ user: { lastCondoId, condos } }) => ({ lastCondoId, condos })),
    'delete-user-account': method([], ({ building, user, device }) => {
      // The device is signed out as well, so that it doesn't go on as a user who no longer exists.
      building.remove(users, user._id);
      device.signOut();
    }),
  },
};
export default feature;
