import { Condo } from '~/core/buildings';
import { type DateInput, readDate } from '~/core/dates';

interface Company {
  _id: string;
  name?: string;
  /** The buildings in which the company is. */
  condoIds?: string[];
}

interface SubBuilding {
  _id: string;
  condoId?: string;
  name?: string;
}

/** What the invitation of an occupant says about one building. */
export interface OccupantCondoData {
  id: string;
  role: string;
  company: string;
  customRights: Record<string, unknown>;
  condo?: Condo;
  /** The sub-building. */
  building?: string;
}

/** The company of those who have none. */
const noCompany = '-';

/** The companies of a building to choose from, and the choice of none. */
export const findCompanies = (condoId: string, companies: readonly Company[] = []) => [
  ...companies
    .filter(({ condoIds }) => condoIds?.includes(condoId))
    .map(({ _id, name = '' }) => ({ _id, label: name })),
  { _id: noCompany, label: noCompany },
];

export const getCondoSubBuildings = <T extends SubBuilding>(condoId: string, subBuildings: readonly T[]) =>
  subBuildings
    .filter((subBuilding) => subBuilding.condoId === condoId)
    .map((found) => ({ ...found, label: found.name ?? '' }));

/** The building of those who may invite to one only. */
const findOnlyCondo = () => {
  const [id, ...others] = Condo.listCondoUserHasRight('trombi.addOccupant');
  return others.length === 0 ? id : undefined;
};

/** A building as the invitation starts with it: what leaves no choice is already chosen. */
export const getDefaultCondoData = (
  condoId: string | undefined,
  condo: Condo | undefined,
  subBuildings: readonly SubBuilding[],
  companies?: readonly Company[],
): OccupantCondoData => {
  const data: OccupantCondoData = { id: '', role: '', company: '', customRights: {}, condo };
  const id = condoId || findOnlyCondo();
  if (!id) return data;
  const [subBuilding, ...others] = getCondoSubBuildings(id, subBuildings);
  return {
    ...data,
    id,
    ...(subBuilding && others.length === 0 && { building: subBuilding._id }),
    company: findCompanies(id, companies).length === 1 ? noCompany : '',
  };
};

interface Role {
  rights?: readonly { module: string; right: string; default: boolean }[];
}

/** The rights that a role gives by default, by module. */
export const buildRightObject = ({ rights }: Role) => {
  if (!rights) return undefined;
  const module: Record<string, Record<string, boolean>> = {};
  for (const right of rights) module[right.module] = { ...module[right.module], [right.right]: right.default };
  return { module };
};

export const momentToNumberDate = (date: DateInput) => readDate(date).valueOf();
