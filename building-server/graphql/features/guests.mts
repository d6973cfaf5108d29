import type { CreateGuestInput, GuestListInput, NewGuestUpdateInput } from '../../../src/graphql/generated/schema.ts';
import { type Guest, guests } from '../../building/guests.mts';
import { idOf, newId } from '../../building/ids.mts';
import { toPlain } from '../../building/people.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { describeGuest } from '../describe.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const readPhone = async (phone: string) => {
  // A fifth of all that the building would load at its start, and few write a number.
  const { parsePhoneNumberFromString } = await import('libphonenumber-js');
  const { countryCallingCode = '', nationalNumber = phone } = parsePhoneNumberFromString(phone) ?? {};
  return { countryCode: countryCallingCode, dialNumber: nationalNumber };
};

const findGuest = (caller: Caller, condoId: string, id: string) => findIn(caller, guests, condoId, id, 'guest');

const keep = async (
  { building }: Caller,
  before: Guest,
  { phone, ...given }: CreateGuestInput | NewGuestUpdateInput,
) => {
  const guest = {
    ...before,
    ...given,
    ...(phone !== undefined && { phone: phone ? await readPhone(phone) : null }),
  } as Guest;
  const isKnown = building
    .list(guests)
    .some(
      ({ _id, condoId, email }) => email && email === guest.email && condoId === guest.condoId && _id !== guest._id,
    );
  if (isKnown) throw refusal('ERROR_USER_WITH_EMAIL_EXISTS');
  return describeGuest(building, building.put(guests, guest));
};

const field = { isEnabled: true, isMandatory: false };

interface Guests {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: GuestListInput | null;
}

const feature: Feature = {
  guestListNew: answerWith('guest.see', ({ condoId, searchBy, ...page }: Guests, { building }) => {
    const text = toPlain(searchBy?.text ?? '');
    const found = building
      .list(guests)
      .filter((guest) => guest.condoId === condoId)
      .filter(({ firstname, lastname }) => toPlain(`${firstname} ${lastname}`).includes(text));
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
  getGuestSettings: answerWith('guest.see', ({ condoId }: { condoId: string }) => ({
    _id: idOf(`guest settings ${condoId}`),
    condoId,
    documents: [],
    guestFields: {
      guestType: { ...field, values: ['external', 'supplier'] },
      language: { ...field, values: [] },
      phone: field,
      email: { ...field, isMandatory: true },
    },
    visitFields: { parking: field, licensePlate: field, lunch: field },
  })),
  // No building here has an outside system for its guests.
  getIntegrationsByService: answerWith('guest.see', () => []),
};
export default feature;
