import { idOf, newId } from '../../building/ids.mts';
import { keyInvitations } from '../../building/mobileKeys.mts';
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
      const isOwn = building.get(keyInvitations, invitationId)?.userId === user._id;
      if (isOwn) building.remove(keyInvitations, invitationId);
      return isOwn;
    },
  ),
  getHidCardNumber: answerWith('hid.see', ({ deviceId }: { condoId: string; deviceId: string }) => ({
    id: deviceId,
    value: idOf(`card ${deviceId}`).slice(0, 8),
  })),
  getHidIntegConfig: answerWith('hid.see', () => ({
    applicationId: 'brightlane',
    applicationVersion: '1.0',
    applicationPartNumber: 'BL-1',
  })),

  getPackIdUser: answerWith('packID.see', ({ condoId }: { condoId: string }, { user }) => ({
    userId: user._id,
    userPublicRef: idOf(`badge holder ${user._id}`),
    badges: ['Main entrance', 'Bicycle store'].map((zoneName, place) => ({
      badgeId: idOf(`badge ${zoneName} ${user._id} ${condoId}`),
      displayValue: `4711 0815 220${place}`,
      status: 'ACTIVE',
      zoneId: `0A0${place}`,
      zoneName,
      type: place === 0 ? 'NFC_OR_BLE' : 'BLE',
    })),
  })),
};
export default feature;
