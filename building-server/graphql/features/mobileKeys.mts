/*
 * Gives a phone what it needs to act as an access card in two systems. For the 'hid' one, an
 * invitation is stored first, and getHidCardNumber then registers the device and returns its card
 * number. For the 'packID' one, the user's badges in a condo are read as they are stored.
 */
import { hidPhones, keyInvitations } from '../../building/doors/mobileKeys.mts';
import { packIdBadges, zoneIdOf } from '../../building/doors/packIdBadges.mts';
import { idOf, newId } from '../../building/ids.mts';
import { refusal } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';

/** The phone as an access card: of each system what its kit needs. Nothing of it opens a real door. */
const feature: Feature = {
  getHidInvitationCode: answerWith('hid.see', ({ condoId }: { condoId: string }, { building, user }) => {
    const { _id } = building.put(keyInvitations, { _id: newId(), userId: user._id, condoId });
    return { id: `invitation ${_id}`, value: _id };
  }),
  cancelHidInvitationCode: answerWith(
    'hid.see',
    ({ invitationId }: { condoId: string; invitationId: string }, { building, user }) => {
      // An unknown invitation has no userId to match, so it answers false just like one that
      // belongs to somebody else, and nothing is removed.
      const isOwn = building.get(keyInvitations, invitationId)?.userId === user._id;
      if (isOwn) building.remove(keyInvitations, invitationId);
      return isOwn;
    },
  ),
  getHidCardNumber: answerWith(
    'hid.see',
    ({ condoId, deviceId }: { condoId: string; deviceId: string }, { building, user }) => {
      // The id is built from device, user and condo. The lookup below relies on the same three
      // giving the same id, as that is how a registered phone is recognised.
      const _id = idOf(`device ${deviceId} of ${user._id} in ${condoId}`);
      const invitation = building.find(keyInvitations, (one) => one.userId === user._id && one.condoId === condoId);
      // An invitation is needed only for the first registration: a phone that is already stored
      // gets its number again even after the invitation was cancelled.
      if (!invitation && !building.get(hidPhones, _id)) throw refusal('FORBIDDEN', 'This phone was not invited');
      building.put(hidPhones, { _id, userId: user._id, condoId });
      return { id: deviceId, value: _id.slice(0, 8) };
    },
  ),
  getHidIntegConfig: answerWith('hid.see', () => ({
    applicationId: 'brightlane',
    applicationVersion: '1.0',
    applicationPartNumber: 'BL-1',
  })),

  getPackIdUser: answerWith('packID.see', ({ condoId }: { condoId: string }, { building, user }) => {
    const badges = building
      .list(packIdBadges)
      .filter((badge) => badge.userId === user._id && badge.condoId === condoId)
      .map(({ _id: badgeId, ...badge }) => ({ ...badge, badgeId, zoneId: zoneIdOf(badge.zoneName) }));
    // Somebody without badges in this condo gets an empty list and no public reference.
    return { userId: user._id, userPublicRef: badges.length > 0 ? idOf(`badge holder ${user._id}`) : null, badges };
  }),
};
export default feature;
