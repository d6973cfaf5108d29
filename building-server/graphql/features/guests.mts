/*
 * Lists, reads, creates and updates the guests of a condo. Creating and updating both end in keep,
 * which lays the sent fields over a starting record, reads the phone number, refuses an email that
 * is taken and stores the result. Reads and updates by id pass through findGuest, so a guest with
 * deletedAt set is as absent there as it is from the list. The resolvers are wrapped by answerWith
 * with 'guest.see'.
 */
import type { CreateGuestInput, GuestListInput, NewGuestUpdateInput } from '../../../src/graphql/generated/schema.ts';
import { newestFirst } from '../../building/days.mts';
import { idOf, newId } from '../../building/ids.mts';
import { cleanAddress, toPlain } from '../../building/people.mts';
import { guestSettingsOf, guestSystemsOf } from '../../building/visitors/guestSettings.mts';
import { type Guest, guests, searchNameOf } from '../../building/visitors/guests.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { describeGuest } from '../describe.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const mobiles: (string | undefined)[] = ['MOBILE', 'FIXED_LINE_OR_MOBILE'];

/**
 * Splits a number into calling code and national number. One that can't be parsed is kept as it
 * was written, with an empty countryCode, unless mobiles are required: then its type is undefined,
 * which isn't in the list, and it is refused.
 */
const readPhone = async (phone: string, isForMobiles: boolean) => {
  // A fifth of all that the building would load at its start, and few write a number.
  const { parsePhoneNumberFromString } = await import('libphonenumber-js/max');
  const parsed = parsePhoneNumberFromString(phone);
  if (isForMobiles && !mobiles.includes(parsed?.getType())) throw refusal('GUEST__PHONE_NUMBER_IS_NOT_MOBILE');
  return { countryCode: parsed?.countryCallingCode ?? '', dialNumber: parsed?.nationalNumber ?? phone };
};

const findGuest = (caller: Caller, condoId: string, id: string) => {
  const guest = findIn(caller, guests, condoId, id, 'guest');
  if (guest.deletedAt) throw refusal('NOT_FOUND', 'No such guest');
  return guest;
};

/** The form sends all that it shows: a photo that it leaves out was removed. */
const keep = async (
  { building }: Caller,
  before: Guest,
  { phone, avatarFileId = null, ...given }: CreateGuestInput | NewGuestUpdateInput,
) => {
  // Systems that receive the guests write to their telephones.
  const isForMobiles = guestSystemsOf(building, before.condoId).length > 0;
  // An undefined phone was not sent, so the stored one stays. Null or an empty string skips the
  // parsing and becomes null in the record below.
  const written = phone === undefined ? before.phone : phone && (await readPhone(phone, isForMobiles));
  const guest = { ...before, ...given, avatarFileId, phone: written || null } as Guest;
  const email = cleanAddress(guest.email ?? '');
  // The guest itself is left out by _id, or an update that keeps its email would clash with its
  // own record. The same address may be used in another condo.
  const isTaken = (other: Guest) =>
    other._id !== guest._id && other.condoId === guest.condoId && cleanAddress(other.email ?? '') === email;
  // Without the check for an empty email, two guests who have none would count as duplicates.
  if (email && building.find(guests, isTaken)) throw refusal('ERROR_USER_WITH_EMAIL_EXISTS');
  return describeGuest(building, building.put(guests, guest));
};

interface Guests {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: GuestListInput | null;
}

const feature: Feature = {
  guestListNew: answerWith('guest.see', ({ condoId, searchBy, ...page }: Guests, { building }) => {
    // No search gives an empty text, which every name includes, so the whole list of the condo
    // comes back.
    const text = toPlain(searchBy?.text ?? '').trim();
    const found = building
      .list(guests)
      .filter((guest) => guest.condoId === condoId && !guest.deletedAt && searchNameOf(guest).includes(text))
      .sort(newestFirst);
    return pageOf(
      ['guests', condoId, searchBy],
      found.map((guest) => describeGuest(building, guest)),
      page,
    );
  }),
  getGuestNew: answerWith('guest.see', ({ condoId, id }: { condoId: string; id: string }, caller) =>
    describeGuest(caller.building, findGuest(caller, condoId, id)),
  ),
  createGuestNew: answerWith(
    'guest.see',
    ({ condoId, config }: { condoId: string; config: CreateGuestInput }, caller) =>
      keep(caller, { _id: newId(), condoId, createdAt: new Date() } as Guest, config),
  ),
  updateGuestNew: answerWith(
    'guest.see',
    ({ condoId, id, data }: { condoId: string; id: string; data: NewGuestUpdateInput }, caller) =>
      keep(caller, findGuest(caller, condoId, id), data),
  ),
  getGuestSettings: answerWith('guest.see', ({ condoId }: { condoId: string }, { building }) => ({
    _id: idOf(`guest settings ${condoId}`),
    condoId,
    ...guestSettingsOf(building, condoId),
  })),
  getIntegrationsByService: answerWith('guest.see', ({ condoId }: { condoId: string }, { building }) =>
    guestSystemsOf(building, condoId),
  ),
};
export default feature;
