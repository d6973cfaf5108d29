import type { Right } from '~/core/buildings';
import { getMailAddress, getPhoneAddress } from '~/core/people';
import type { Contact, DirectoryFields } from '~/server/contactService';

const isManager = ({ role }: { role?: string }) => role === 'manager';

/** What the viewer may do in the building. */
type HasRight = (right: Right) => boolean;

export interface Viewer {
  _id?: string;
  role?: string;
}

export const canSeeDetails = (contact: Contact, viewer: Viewer, hasRight: HasRight) => {
  if (!isManager(contact) && !contact.visibleInTrombi) return false;
  if (isManager(viewer)) return hasRight('managerList.seeManager');
  return hasRight('trombi.see') || hasRight('companies.seeEmployeeTab');
};

export const canOpenProfile = (contact: Contact, viewer: Viewer, hasRight: HasRight) => {
  if (contact._id === viewer._id) return false;
  if (!isManager(viewer)) return hasRight('companies.seeEmployeeTab') && hasRight('trombi.see');
  return hasRight(isManager(contact) ? 'managerList.seeManager' : 'trombi.seeOccupantDetails');
};

export const canWriteTo = (contact: Contact, viewer: Viewer, hasRight: HasRight) => {
  const isReachable = isManager(contact) || contact.visibleInMessenger;
  if (contact._id === viewer._id || !contact.userHasMessengerRight || !isReachable || contact.isBlocked) return false;
  if (!isManager(viewer))
    return hasRight(isManager(contact) ? 'messenger.writeToManager' : 'messenger.writeToResident');
  return hasRight('messenger.seeAllMsgEnterprise') && hasRight('messenger.writeAllMsgEnterprise');
};

interface Detail {
  icon: string;
  text: string;
  /** Where a press leads. */
  address?: string;
}

const describePhone = (icon: string, code?: string, number?: string): Detail => {
  if (!code || !number) return { icon, text: '-' };
  const text = `+${code.replace(/^\+/, '')} ${number}`;
  return { icon, text, address: getPhoneAddress(text) };
};

/** The lines of the card, in their order. A manager can always be reached. */
export const getDetails = (contact: Contact, fields: DirectoryFields, condoId: string): Detail[] => {
  const { profile = {}, emails = [] } = contact;
  const { jobTitle, company } = contact.condosProfile?.[condoId] ?? {};
  const mail = emails[0]?.address;
  const reaches = (field: keyof DirectoryFields) => isManager(contact) || fields[field];
  return [
    isManager(contact) && { icon: 'user', text: profile.statusToOccupant || '-' },
    !isManager(contact) && fields.jobTitle && { icon: 'department', text: jobTitle || '-' },
    !isManager(contact) && fields.company && { icon: 'company', text: company || '-' },
    reaches('phone') && describePhone('mobile', profile.telCode, profile.tel),
    reaches('fixedPhone') && describePhone('phone', profile.tel2Code, profile.tel2),
    reaches('email') && mail && { icon: 'email', text: mail, address: getMailAddress(mail) },
  ].filter((detail): detail is Detail => Boolean(detail));
};
