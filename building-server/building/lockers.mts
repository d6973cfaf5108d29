import { type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { idOf } from './ids.mts';
import { peopleIn } from './people.mts';

const sections = {
  ground: { Id: '1', Name: 'Ground floor', LocationId: '1', floor: 0 },
  first: { Id: '2', Name: 'First floor', LocationId: '1', floor: 1 },
  /** It has no floor plan. */
  boathouse: { Id: '3', Name: 'Boathouse', LocationId: '2', floor: null },
};
export const lockerSections = Object.values(sections);

const bank = (Id: string, Name: string, section: keyof typeof sections) => ({ Id, Name, Section: sections[section] });
const banks = {
  canal: bank('11', 'Canal side', 'ground'),
  stairs: bank('12', 'Under the stairs', 'ground'),
  landing: bank('13', 'Landing', 'first'),
  jetty: bank('14', 'Jetty', 'boathouse'),
};
const groups = {
  personal: { Id: '21', Name: 'Personal lockers' },
  tall: { Id: '22', Name: 'Tall lockers' },
};

/** What the locker service may say in place of opening a door. */
type LockerFault = 'VECOSAPI_LBC_OFFLINE' | 'VECOSAPI_LOCKER_BLOCKED';

interface LockerFixture {
  door: string;
  bank: keyof typeof banks;
  group: keyof typeof groups;
  /** An administrator has assigned it. */
  isAssigned?: boolean;
  isPrivate?: boolean;
  /** In seconds. */
  openTime?: number;
  fault?: LockerFault;
}

export interface Locker extends Row, LockerFixture {
  condoId: string;
  /** Whose it is; nobody's while it is free. */
  holderId: string | null;
  sharedWith: string[];
}

export const findBank = (locker: LockerFixture) => banks[locker.bank];
export const findGroup = (locker: LockerFixture) => groups[locker.group];

const personal = (door: string, bank: keyof typeof banks, more: Partial<LockerFixture> = {}): LockerFixture => ({
  door,
  bank,
  group: 'personal',
  openTime: 10,
  ...more,
});

const fixtures = [
  personal('A07', 'canal'),
  personal('A08', 'canal', { isAssigned: true, isPrivate: true, openTime: undefined }),
  personal('A14', 'canal'),
  personal('A15', 'canal'),
  personal('A30', 'canal', { group: 'tall' }),
  personal('B02', 'stairs'),
  personal('B03', 'stairs'),
  personal('B04', 'stairs', { fault: 'VECOSAPI_LBC_OFFLINE' }),
  personal('C01', 'landing', { group: 'tall' }),
  personal('C02', 'landing', { fault: 'VECOSAPI_LOCKER_BLOCKED' }),
  personal('D01', 'jetty', { openTime: undefined }),
];

/** Who has which from the start in Brightlane House; elsewhere the first people share the first one. */
const holders: Partial<Record<string, string>> = { A07: 'occupant', A08: 'colleague', B04: 'manager', C02: 'manager' };
const accountOf = (name: string) => idOf(`${name}@brightlane.test`);
const brightlane = idOf('Brightlane House');

/** The locker service has blocked their profile. */
const blocked = [accountOf('assistant')];
export const isBlockedFromLockers = (userId: string) => blocked.includes(userId);

export const lockers = table<Locker>((building) =>
  condosWith(building, 'vecosApi').flatMap((condoId) => {
    const [first, second] = peopleIn(building, condoId);
    return fixtures.map((locker, index) => {
      const holder = holders[locker.door];
      const here = condoId === brightlane ? holder && accountOf(holder) : index === 0 && first?._id;
      const { isAssigned, isPrivate, fault, ...free } = locker;
      return {
        ...(here ? locker : free),
        _id: idOf(`locker ${locker.door} ${condoId}`),
        condoId,
        holderId: here || null,
        sharedWith: index === 0 && second ? [second._id] : [],
      };
    });
  }),
);
