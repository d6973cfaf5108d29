import { type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';
import { users } from './people.mts';

/** What credits are worth in a building, and the packs on sale; costs in cents, credits in hundredths. */
export interface CreditSettings extends Row {
  creditValue: number;
  euroValue: number;
  vat: number;
  packForm: { _id: string; name: string; cost: number; credits: number; forResources: { id: string }[] }[];
}

const packs = [
  { name: 'Ten coffees', cost: 2_000, credits: 1_000 },
  { name: 'A month of lunches', cost: 18_000, credits: 10_000 },
];

export const creditSettings = table<CreditSettings>((building) =>
  building.list(condos).map(({ _id }) => ({
    _id,
    creditValue: 1,
    euroValue: 2,
    vat: 20,
    packForm: packs.map((pack) => ({ ...pack, _id: idOf(pack.name), forResources: [{ id: 'all' }] })),
  })),
);

export const creditBalanceId = (userId: string, condoId: string) => `${userId} ${condoId}`;

/** The credits that an occupant holds in a building, in hundredths. */
export const creditBalances = table<Row & { amount: number }>((building) =>
  building
    .list(users)
    .filter(({ role }) => role === 'occupant')
    .flatMap(({ _id, condos: condoIds }) =>
      condoIds.map((condoId) => ({ _id: creditBalanceId(_id, condoId), amount: 2_500 })),
    ),
);
