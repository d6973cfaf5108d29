import { checkUserHasRight, getSelectedCondoId } from '~/core/buildings';
import { checkPhone } from '~/core/people/phoneNumber';
import { getTextForLang } from '~/core/texts';
import { popScreen, showModal } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import { sendMail } from '../contactActions';
import type { Choice, EmergencyContactRecord } from '../directoryEntries';
import { deleteEmergencyContact } from '../directoryService';
import { emergencyContactOpeningHours, OpeningHoursSection } from '../openingHours';
import { type DirectoryInfo, InitializeInfo } from './directoryInfo';

const getTask = (contact: EmergencyContactRecord) => {
  const { inChargeOf } = contact;
  return t('LANG') === 'en' ? inChargeOf : getTextForLang({ ...contact }, 'inChargeOf-') || inChargeOf;
};

const edit = ({ _id: contactId }: EmergencyContactRecord) =>
  showModal({ screen: 'emergencyContact.form', title: t('EDIT_EMERGENCY_CONTACT'), passProps: { contactId } });

/** Out of the selected building; while all are selected, out of each in which the user may do that. */
const remove = async ({ _id, condos }: EmergencyContactRecord, componentId: string) => {
  const selected = getSelectedCondoId();
  const condoIds = condos
    .map(({ id }) => id)
    .filter((id) => (selected ? id === selected : checkUserHasRight('emergencyContact.delete', undefined, id)));
  try {
    for (const condoId of condoIds) await deleteEmergencyContact(condoId, _id);
    await popScreen(componentId);
  } catch (error) {
    tellFailure(error);
  }
};

export const EmergencyContactInfo: DirectoryInfo<EmergencyContactRecord> = {
  ...InitializeInfo,
  _name: ({ user }) => [user.firstName, user.lastName].filter(Boolean).join(' '),
  _title: ({ user }) => [getTask(user), user.companyName].filter(Boolean).join(' - '),

  _getPermissions: (condo) => ({
    editEmergencyContact: condo.watchPermission('emergencyContact.edit'),
    deleteEmergencyContact: condo.watchPermission('emergencyContact.delete'),
  }),

  // Links may name a contact by the server's id, which has no dash.
  _getUserById: (condo, id) => ({
    user: Meteor.collection('emergencyContact').watchOne({
      _id: { $in: [id, `-${id}`] },
      ...(condo.id && { 'condos.id': condo.id }),
    }),
  }),

  _getActionOptions({ user, userRights, componentId }) {
    const actionsOptions: Choice[] = [];
    if (userRights.editEmergencyContact) actionsOptions.push({ label: t('EDIT'), action: () => edit(user) });
    if (userRights.deleteEmergencyContact)
      actionsOptions.push({ label: t('DELETE'), action: () => remove(user, componentId) });
    return { header: t('COMPANY'), actionsOptions };
  },

  _previewInfo: ({ user }) => [
    { image: 'position', value: user.inChargeOf && getTask(user) },
    { image: 'company', value: user.companyName },
    { image: 'mail', value: user.email },
  ],

  _checkPhone: ({ user: { phone, phoneCode, landLine, landLineCode } }, withNumbers) =>
    checkPhone({ tel: phone, telCode: phoneCode, tel2: landLine, tel2Code: landLineCode }, withNumbers),
  _checkEmail: ({ user: { email } }) => ({ email, canSeeEmail: true }),
  _sendMessageIsActive: ({ user }) => ({ canSendEmail: Boolean(user.email), canSendMessenger: false }),
  _sendMail({ user: { email } }) {
    if (email) void sendMail(email);
    return undefined;
  },

  _renderFooter({ user }) {
    const place = user.condos.find(({ id }) => id === getSelectedCondoId());
    if (!place?.schedule) return null;
    return <OpeningHoursSection>{emergencyContactOpeningHours(place)}</OpeningHoursSection>;
  },
};
