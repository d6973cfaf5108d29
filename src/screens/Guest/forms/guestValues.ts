import type { FileEntry } from '~/components/AttachmentFileUpload';
import { type PhoneNumber, readPhone } from '~/components/Form/PhoneField';
import { isTextEmptyOrSpaces, isValidEmail } from '~/core/texts';
import type { GuestFieldSettingsFragment, NewGuestFragment } from '~/graphql';
import type { CreateGuestInput } from '~/graphql/generated/schema';
import { t } from '~/translations';

/** What the form of a guest holds. */
export interface GuestValues {
  guestType: string | null;
  firstname: string;
  lastname: string;
  company: string;
  email: string;
  phone: PhoneNumber;
  language: string | null;
  photo: FileEntry | null;
}
export type GuestSettings = GuestFieldSettingsFragment | null | undefined;

/** A saved guest as the form holds one; without any, somebody new. */
export const readGuest = (guest?: NewGuestFragment): GuestValues => ({
  guestType: guest ? (guest.guestType ?? null) : 'external',
  firstname: guest?.firstname ?? '',
  lastname: guest?.lastname ?? '',
  company: guest?.company ?? '',
  email: guest?.email ?? '',
  phone: readPhone(guest?.phone?.dialNumber, guest?.phone?.countryCode || t('PHONE_CODE')),
  language: guest?.language?.slice(0, 2) ?? null, // servers may add a country: "fr-FR"
  photo: (guest?.avatar as FileEntry | null | undefined) ?? null,
});

export const startGuest = (settings: GuestSettings, guest?: NewGuestFragment): GuestValues => {
  const values = readGuest(guest);
  const { isMandatory, defaultValue } = settings?.language ?? {};
  return { ...values, language: values.language ?? (isMandatory ? defaultValue : null) ?? null };
};

const writePhone = ({ code, number }: PhoneNumber) => (number ? code + number : null);
const cleanPhone = ({ phone }: GuestValues) => writePhone(phone)?.replace(/\s/g, '');
const getFileId = ({ photo }: GuestValues) => (photo && 'fileId' in photo ? photo.fileId : undefined);

const compared = ['guestType', 'firstname', 'lastname', 'company', 'email', 'language'] as const;

/** Whether the form says something else than the guest who was saved; a picked photo has no id yet. */
export const isGuestChanged = (values: GuestValues, saved: GuestValues) =>
  compared.some((name) => values[name] !== saved[name]) ||
  cleanPhone(values) !== cleanPhone(saved) ||
  getFileId(values) !== getFileId(saved) ||
  Boolean(values.photo && !getFileId(values));

/** What keeps a guest from being saved, by field. One who is only changed must differ. */
export const findGuestFaults = (values: GuestValues, settings: GuestSettings, saved?: GuestValues) => {
  const { guestType, firstname, lastname, email, phone, language } = values;
  const isPhoneWrong = !phone.isRight || (settings?.phone?.isMandatory && !phone.number);
  return {
    ...(isTextEmptyOrSpaces(firstname) && { firstname: '' }),
    ...(isTextEmptyOrSpaces(lastname) && { lastname: '' }),
    ...((email ? !isValidEmail(email) : settings?.email?.isMandatory) && { email: '' }),
    ...(settings?.guestType?.isEnabled && !guestType && { guestType: '' }),
    ...(settings?.phone?.isEnabled && isPhoneWrong && { phone: '' }),
    ...(settings?.language?.isEnabled && settings.language.isMandatory && !language && { language: '' }),
    ...(saved && !isGuestChanged(values, saved) && { root: '' }),
  };
};

/** The guest as one is sent. */
export const writeGuest = (values: GuestValues): CreateGuestInput => ({
  guestType: values.guestType,
  firstname: values.firstname,
  lastname: values.lastname,
  company: values.company || null,
  email: values.email || null,
  phone: writePhone(values.phone),
  language: values.language || null,
  avatarFileId: getFileId(values) ?? undefined,
});

/** The building names the types of its guests, the usual one last. */
export const getGuestTypeOptions = (settings: GuestSettings) =>
  (settings?.guestType?.values ?? [])
    .map((name) => ({ _id: name.toLowerCase(), name, label: t(name.toUpperCase()) }))
    .reverse();
