import { type PhoneNumber, readPhone } from '~/components/Form/PhoneField';
import { matchesSearch } from '~/components/matchesSearch';
import { isValidEmail } from '~/core/texts';
import type { EmergencyContactBuilding, EmergencyContactRecord } from '~/screens/CompaniesDirectory';
import { defaultHours, type ScheduleType } from '~/screens/Trombi';
import type { Attachment, PickedFile } from '~/server/attachments';

const getFullName = ({ firstName, lastName }: Pick<EmergencyContactRecord, 'firstName' | 'lastName'>) =>
  [firstName, lastName].filter(Boolean).join(' ');

/** Contacts by name. They are found by it, by their company, and by the English text of what they do. */
export const findContacts = (contacts: readonly EmergencyContactRecord[], searchText: string) =>
  contacts
    .filter((contact) =>
      [contact.inChargeOf, contact.companyName, getFullName(contact)].some((text) =>
        matchesSearch(text ?? '', searchText.trim()),
      ),
    )
    .sort((one, other) => getFullName(one).localeCompare(getFullName(other)));

// The person

/** In the order in which they are asked for. */
export const tasks = [
  { name: 'inChargeOf-fr', language: 'COMMON__FRENCH', locale: 'fr' },
  { name: 'inChargeOf', language: 'COMMON__ENGLISH_BASE', locale: 'en' },
  { name: 'inChargeOf-es', language: 'COMMON__SPANISH', locale: 'es' },
  { name: 'inChargeOf-de', language: 'COMMON__GERMAN', locale: 'de' },
  { name: 'inChargeOf-it', language: 'COMMON__ITALIAN', locale: 'it' },
  { name: 'inChargeOf-pt', language: 'COMMON__PORTUGUESE', locale: 'pt' },
] as const;
type Task = (typeof tasks)[number]['name'];

/** The stored photo, another one, or the wish to have none. */
export type ContactPhoto = Attachment | PickedFile | { removeAvatar: true };

export interface ContactValues extends Record<Task, string> {
  firstName: string;
  lastName: string;
  civility?: EmergencyContactRecord['civility'];
  companyName: string;
  email: string;
  mobile: PhoneNumber;
  landline: PhoneNumber;
  avatar?: ContactPhoto;
}

export const readContact = (contact: EmergencyContactRecord | undefined, usualCode = ''): ContactValues => ({
  firstName: contact?.firstName ?? '',
  lastName: contact?.lastName ?? '',
  civility: contact?.civility,
  companyName: contact?.companyName ?? '',
  ...(Object.fromEntries(tasks.map(({ name }) => [name, contact?.[name] ?? ''])) as Record<Task, string>),
  email: contact?.email ?? '',
  mobile: readPhone(contact?.phone, contact?.phoneCode || usualCode),
  landline: readPhone(contact?.landLine, contact?.landLineCode || usualCode),
  avatar: contact?.avatar,
});

const needed = ['firstName', 'lastName', ...tasks.map(({ name }) => name)] as const;

export const findContactFaults = (values: ContactValues) => ({
  ...Object.fromEntries(needed.filter((name) => !values[name]).map((name) => [name, 'FILL_FIELDS'])),
  ...(values.email && !isValidEmail(values.email) && { email: 'BAD_EMAIL' }),
  ...(!values.mobile.isRight && { mobile: 'BAD_PHONE' }),
  ...(!values.landline.isRight && { landline: 'BAD_LANDLINE_PHONE' }),
});

// The buildings

/** A building with the contact's hours there; a new one still has to be chosen. */
export type ContactPlace = Omit<EmergencyContactBuilding, 'id'> & { id?: string };

/** In office hours, in the selected building if the contact isn't there yet. */
export const startPlace = (places: readonly ContactPlace[], condoId?: string | null): ContactPlace => ({
  id: condoId && places.every(({ id }) => id !== condoId) ? condoId : undefined,
  allDay: false,
  schedule: [1, 2, 3, 4, 5, 6, 0].map((dow) => ({
    dow,
    open: dow % 6 > 0,
    openHours: defaultHours,
  })),
});

/** As the editor of a week takes it. Older documents have their days and hours in lists within lists. */
export const toEditorWeek = ({ schedule }: ContactPlace): ScheduleType =>
  schedule.map(({ dow, open, openHours }) => ({ dow: [dow].flat(3).slice(0, 1), open, openHours: openHours.flat() }));

export const setWeek = (place: ContactPlace, allDay: boolean, week: ScheduleType): ContactPlace => ({
  ...place,
  allDay,
  schedule: week.map(({ dow: [dow = 0], open, openHours = [] }) => ({ dow, open, openHours })),
});

/** What the server keeps of a contact; the photo goes its own way. */
export const getContactRecord = (values: ContactValues, places: readonly ContactPlace[]) => {
  const { mobile, landline, avatar: _, companyName, ...texts } = values;
  return {
    ...texts,
    isPvUser: false,
    condos: places,
    companyName: companyName || null,
    phoneCode: mobile.code.replace('+', ''),
    phone: mobile.number,
    landLineCode: landline.code.replace('+', ''),
    landLine: landline.number,
  };
};
