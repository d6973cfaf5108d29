import { getCondoSubBuildings, type OccupantCondoData } from '~/components/SelectWithArrow';
import { describeAccount, type NewAccount } from '~/screens/ManagerList';

/** One of the occupant's buildings: `building` is the part of it, `company` theirs there. */
export type OccupantPlace = Pick<OccupantCondoData, 'id' | 'role' | 'company' | 'building'>;

type SubBuildings = Parameters<typeof getCondoSubBuildings>[1];

/** The parts of a place's building, and those of them that no other place has. */
const findParts = (condoId: string, others: readonly OccupantPlace[], subBuildings: SubBuildings) => {
  const parts = getCondoSubBuildings(condoId, subBuildings);
  const isTaken = (partId: string) => others.some(({ id, building }) => id === condoId && building === partId);
  return { parts, freeParts: parts.filter(({ _id }) => !isTaken(_id)) };
};

/** What a place can be changed to, given the others. */
export const getPlaceChoices = (
  place: OccupantPlace,
  places: readonly OccupantPlace[],
  condoIds: readonly string[],
  subBuildings: SubBuildings,
) => {
  const others = places.filter((other) => other !== place);
  const { parts, freeParts } = findParts(place.id, others, subBuildings);
  const isFull = parts.length > 0 && freeParts.length === 0;
  const isOffered = (condoId: string) => (condoId === place.id ? !isFull : others.every(({ id }) => id !== condoId));
  return { condoIds: condoIds.filter(isOffered), parts: isFull ? parts : freeParts };
};

/** A further place begins in the selected building only while that has a part that no other place has. */
export const canBeginIn = (condoId: string, places: readonly OccupantPlace[], subBuildings: SubBuildings) =>
  places.every(({ id }) => id !== condoId) || findParts(condoId, places, subBuildings).freeParts.length > 0;

export const isPlaceComplete = (
  { id, role, company, building }: OccupantPlace,
  { asksCompany, hasParts }: { asksCompany: boolean; hasParts: boolean },
) => Boolean(id && role && (company || !asksCompany) && (building || !hasParts));

/** What an invitation doesn't ask for is sent as a list of nothing. */
const nothing = [null];

export const getOccupantRecord = (account: NewAccount, places: readonly OccupantPlace[]) => {
  const record = describeAccount(account);
  return {
    ...record,
    phoneCode: record.phone ? record.phoneCode : '33',
    phoneCodeLandline: record.landline ? record.phoneCodeLandline : '33',
    deferredRegistrationDate: account.isDeferred ? account.startsAt : null,
    condos: places.map(({ id }) => id),
    roles: places.map(({ role }) => role),
    company: places.map(({ company }) => company),
    building: places.map(({ building }) => building ?? ''),
    diploma: nothing,
    door: nothing,
    floor: nothing,
    office: nothing,
    school: nothing,
    studies: nothing,
  };
};
