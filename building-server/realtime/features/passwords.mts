/*
 * Checks, changes and resets passwords. Users who are known to the call prove themselves with
 * their present password, while the open methods rely on a token from a letter, which
 * findRecipient turns into a user. Reset and invitation end alike: choosePassword stores the
 * choice, then the letter is marked as used.
 */
import { accounts, digest, hasPassword, setPassword } from '../../building/accounts.mts';
import { findRecipient, letters, sendLetter } from '../../building/letters.mts';
import { choosePassword } from '../../building/memberships.mts';
import { findByAddress } from '../../building/people.mts';
import { type Feature, method, openMethod } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { record, text } from '../shapes.mts';

/**
 * Changing a password takes digests from the client, whereas checkPassword takes the text and
 * digests it here. Either way hasPassword compares digests.
 */
const passwordDigest = record({ digest: text });

const feature: Feature = {
  methods: {
    checkPassword: method([text], ({ building, user }, password) => hasPassword(building, user._id, digest(password))),
    changePassword: method([passwordDigest, passwordDigest], ({ building, user }, former, next) => {
      // The former password has to match before the new one is stored. Otherwise the call ends
      // here and nothing changes.
      if (!hasPassword(building, user._id, former.digest)) throw new ServerError(403, 'Incorrect password');
      setPassword(building, user._id, next.digest);
    }),
    isPasswordPending: method(
      [record({ userId: text })],
      ({ building }, { userId }) => building.get(accounts, userId)?.isActivated === false,
    ),

    forgotPasswordSec: openMethod([record({ email: text })], ({ building }, { email }) => {
      const user = findByAddress(building, email);
      if (!user) throw new ServerError(403, 'User not found');
      sendLetter(building, 'reset', user);
    }),
    isResetTokenActive: openMethod(
      [text],
      ({ building }, token) => findRecipient(building, 'reset', token) !== undefined,
    ),
    resetPasswordSec: openMethod([text, text], ({ building }, token, password) => {
      const user = findRecipient(building, 'reset', token);
      if (!user) throw new ServerError(403, 'Token expired');
      choosePassword(building, user, password);
      // Marked last: if choosePassword throws, this isn't reached and the letter stays as it was.
      building.update(letters, token, { isUsed: true });
    }),

    validToken: openMethod([text], ({ building }, token) => {
      // A token without a recipient gives undefined instead of an error, so the client can ask
      // before it shows a form.
      const user = findRecipient(building, 'invitation', token);
      return user && { userId: user._id };
    }),
    setPasswordForOccupant: openMethod(
      [record({ userId: text, pwd: text, token: text })],
      ({ building }, { userId, pwd, token }) => {
        const user = findRecipient(building, 'invitation', token);
        // One comparison covers two cases: a token that finds nobody, where undefined differs from
        // the given id, and a token that belongs to somebody else. It also tells the compiler that
        // user exists below.
        if (user?._id !== userId) throw new ServerError(403, 'Token expired');
        choosePassword(building, user, pwd);
        building.update(letters, token, { isUsed: true });
        return { email: user.emails[0]?.address, pwd };
      },
    ),
  },
};
export default feature;
