import { getAddressFromInfo } from '~/core/buildings';
import { getUserCompanyId } from '~/core/people';
import { checkPhone } from '~/core/people/phoneNumber';
import { showModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';
import { sendMail } from '../contactActions';
import type { CompanyEntry } from '../directoryEntries';
import { companyOpeningHours, OpeningHoursSection } from '../openingHours';
import { type DirectoryInfo, InitializeInfo } from './directoryInfo';

const isManager = () => Meteor.user.role === 'manager';

/** On one line; empty for a company without an address. */
export const getCompanyAddress = ({ address }: Pick<CompanyEntry, 'address'>) =>
  address ? getAddressFromInfo({ ...address, postalCode: address.zipCode }) : '';

const edit = (contact: CompanyEntry) =>
  showModal({ screen: 'companiesDirectory.edit', title: t('EDIT_COMPANY_TITLE'), passProps: { contact } });

export const BuildingDirectoryCompanyInfo: DirectoryInfo<CompanyEntry> = {
  ...InitializeInfo,
  _name: ({ user }) => user.name,
  _title: ({ user }) => user.sector,

  _getPermissions: (condo) => ({
    canEditCompany: condo.watchPermission(isManager() ? 'companiesDirectory.edit' : 'trombi.editCompany'),
  }),

  _getActionOptions({ user, userRights }) {
    const isOwn = Boolean(user.companyId) && getUserCompanyId() === user.companyId;
    const canEdit = userRights.canEditCompany && (isManager() || isOwn);
    return { header: t('COMPANY'), actionsOptions: canEdit ? [{ label: t('EDIT'), action: () => edit(user) }] : [] };
  },

  _previewInfo: ({ user }) => [
    { image: 'company', value: user.sector },
    { image: 'mail', value: user.email },
    { image: 'location', value: getCompanyAddress(user) },
    { image: 'mobile', value: user.phoneCode && user.phone && `${user.phoneCode} ${user.phone}` },
  ],

  _checkPhone: ({ user: { phone, phoneCode } }, withNumbers) =>
    checkPhone({ tel: phone, telCode: phoneCode?.replace('+', '') }, withNumbers),
  _checkEmail: ({ user: { email } }) => ({ email, canSeeEmail: true }),
  _sendMessageIsActive: ({ user }) => ({ canSendEmail: Boolean(user.email), canSendMessenger: false }),
  _sendMail({ user: { email } }) {
    if (email) void sendMail(email);
    return undefined;
  },

  _renderFooter: ({ user }) =>
    user.openingHours ? <OpeningHoursSection>{companyOpeningHours(user)}</OpeningHoursSection> : null,
};
