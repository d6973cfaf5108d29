export { getMailAddress, getPhoneAddress } from './contactAddresses';
export { defaultLanguages, defaultLanguagesSimple } from './languages';
export { getUserCompanyId, getUserName } from './names';
export { getGuestStatusColor, getUserPresenceStatusFromEntity, getUserStatusColor, statusTypesItems } from './presence';
