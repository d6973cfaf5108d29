import type {
  GetBuildingByCondoQuery,
  GetFloorsByBuildingQuery,
  RequestCenterCategoryFragment,
  RequestCenterLocationFragment,
} from '~/graphql';
import type { RequestCenterLocationInput } from '~/graphql/generated/schema';

type Floor = NonNullable<GetFloorsByBuildingQuery['query']>[number];
type NamedFloor = Partial<Pick<Floor, 'level' | 'label'>>;

const withLevel = ({ level, label }: NamedFloor) => [level, label].filter((part) => part != null).join(' - ');

/** A floor in a ticket's place: its level and its name, or one of them where they are the same. */
export const getFloorLabel = (floor: NamedFloor) =>
  String(floor.level) === floor.label ? floor.label : withLevel(floor);

/** A floor among a filter's: a name such as "3rd floor" already tells the level. */
export const getFloorFilterLabel = (floor: NamedFloor) => {
  const [firstWord = ''] = floor.label?.split(' ') ?? [];
  return floor.level != null && firstWord.includes(String(Math.abs(floor.level))) ? `${floor.label}` : withLevel(floor);
};

/** By their labels, as the user's language puts them in order. */
export const byLabel = (one: { label?: string | null }, other: { label?: string | null }) =>
  (one.label ?? '').localeCompare(other.label ?? '');

export const byLevel = (one: NamedFloor, other: NamedFloor) => (one.level ?? 0) - (other.level ?? 0);

/** The sub-buildings in use. */
export const getSites = (answer?: GetBuildingByCondoQuery) =>
  (answer?.query ?? []).filter(({ isActive }) => isActive).sort(byLabel);

// Where a ticket is

/** What the form of a category asks about the place. */
export type LocationCategory = Partial<NonNullable<RequestCenterCategoryFragment['location']>> | null | undefined;

/** A place by its ids, with the names that a ticket brings along. */
export type TicketLocation = RequestCenterLocationInput & Pick<Partial<RequestCenterLocationFragment>, PlaceName>;
type PlaceName = 'building' | 'floor' | 'space';
export type PlaceField = 'buildingId' | 'floorId' | 'spaceId';

/** The place with one part changed or, without a value, cleared: what lies in that part goes with it. */
export const changeLocation = (
  { buildingId, floorId }: TicketLocation,
  field: PlaceField,
  value?: string,
): RequestCenterLocationInput => {
  if (field === 'buildingId') return value ? { buildingId: value, floorId: null, spaceId: null } : {};
  if (field === 'floorId') return { buildingId, floorId: value ?? null, spaceId: null };
  return { buildingId, floorId, spaceId: value ?? null };
};

interface ClearingRules {
  siteCount: number;
  isRequired: boolean;
  /** The ticket is there, and keeps a place that its category demands. */
  isEditionMode: boolean;
}
export const canClear = (field: PlaceField, { siteCount, isRequired, isEditionMode }: ClearingRules) => {
  if (field === 'buildingId') return siteCount > 1 && !(isRequired && isEditionMode);
  return field === 'spaceId' || !isRequired;
};

interface Place {
  location?: TicketLocation | null;
  locationText?: string | null;
  /** The building has sub-buildings to choose from. */
  hasSites: boolean;
  /** Those of the chosen sub-building, once they are known. */
  floors?: readonly unknown[];
}
/** Whether the place says as much as the category demands. */
export const checkIsLocationFilled = (
  category: LocationCategory,
  { location, locationText, hasSites, floors }: Place,
) => {
  if (!category?.active || !category.required) return true;
  if (!hasSites) return Boolean(locationText?.trim());
  return Boolean(location?.floorId) || floors?.length === 0;
};
