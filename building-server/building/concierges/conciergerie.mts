import { type Building, type Row, table } from '../building.mts';
import { condos, condosWith, todayIn, zoneOf } from '../condos.mts';
import { atHour, dayAfter, isWeekend, writeHour } from '../days.mts';
import { chanceOf, idOf, newId } from '../ids.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import { type ConciergeCategory, type ConciergeProduct, conciergeExampleOf } from './conciergeExamples.mts';

export const conciergeOf = (building: Building, condoId: string) =>
  conciergeExampleOf(building.get(condos, condoId)?.info?.countryIso);

/** A service, a category in it, or a product, which alone can be ordered. */
export interface ConciergeEntry extends Row {
  condoId: string;
  name: string;
  price?: number;
  /** The entry that it lies in, and the service at the top; a service lies in none. */
  parentId: string | null;
  serviceId: string;
  product?: ConciergeProduct;
}

const layOut = (
  condoId: string,
  inside: readonly (ConciergeCategory | ConciergeProduct)[],
  parent?: ConciergeEntry,
): ConciergeEntry[] =>
  inside.flatMap((one) => {
    const _id = idOf(`concierge ${parent?._id ?? condoId} ${one.name}`);
    const parentId = parent?._id ?? null;
    const entry = { _id, condoId, name: one.name, price: one.price, parentId, serviceId: parent?.serviceId ?? _id };
    return 'inside' in one ? [entry, ...layOut(condoId, one.inside, entry)] : { ...entry, product: one };
  });

export const conciergeEntries = table<ConciergeEntry>((building) =>
  condosWith(building, 'conciergerie').flatMap((condoId) => layOut(condoId, conciergeOf(building, condoId).services)),
);

const showcase = idOf('Showcase House');
const lyon = idOf('Quai Lumière');

/** Who has let the building order for them there; `_id` tells both. */
const conciergeAccesses = table(() => [{ _id: `${idOf('everything@brightlane.test')} ${showcase}` }]);

const accessId = ({ user }: Asker, condoId: string) => `${user._id} ${condoId}`;

export const hasAccess = (asker: Asker, condoId: string) =>
  asker.building.get(conciergeAccesses, accessId(asker, condoId)) !== undefined;

/** What the authorisation page gives, to be exchanged once by the same person in the same building. */
export const conciergeCodes = table<Row & { userId: string; condoId: string }>();

export const redeemCode = (asker: Asker, condoId: string, code: string) => {
  const { building, user } = asker;
  const found = building.get(conciergeCodes, code);
  if (found?.userId !== user._id || found.condoId !== condoId) return;
  building.remove(conciergeCodes, code);
  building.put(conciergeAccesses, { _id: accessId(asker, condoId) });
};

export interface ConciergeOrder extends Row {
  userId: string;
  condoId: string;
  productId: string;
  name: string;
  quantity: number;
  /** Of everything, in euros. */
  total: number;
  createdAt: Date;
  lastEventAt: Date;
  /** When the user is expected. */
  appointment?: Date;
  /** With what it was paid; without it there is something to pay at the desk, or nothing at all. */
  cardType?: string;
}

const hour = 3_600_000;

interface PastOrder {
  /** These tell the product in either language. */
  product: [kind: ConciergeProduct['kind'], price: number];
  quantity?: number;
  hoursAgo: number;
  cardType?: string;
}

const pastOrders: PastOrder[] = [
  { product: ['slot', 24], hoursAgo: 50, cardType: 'MASTERCARD' },
  { product: ['quantity', 28], hoursAgo: 170 },
  { product: ['simple', 0], hoursAgo: 171 },
  { product: ['quantity', 3.9], quantity: 5, hoursAgo: 430, cardType: 'VISA' },
];

/** Some have known the concierge since before the application did. */
export const conciergeOrders = table<ConciergeOrder>((building) =>
  [
    { condoId: lyon, userId: idOf('traveller@brightlane.test') },
    { condoId: showcase, userId: idOf('everything@brightlane.test') },
  ].flatMap(({ condoId, userId }) =>
    pastOrders.flatMap(({ product: [kind, price], quantity = 1, hoursAgo, cardType }) => {
      const entry = building.find(
        conciergeEntries,
        ({ product, ...one }) => one.condoId === condoId && product?.kind === kind && product.price === price,
      );
      if (!entry) return [];
      const createdAt = new Date(Date.now() - hoursAgo * hour);
      return {
        _id: idOf(`concierge order ${condoId} ${hoursAgo}`),
        userId,
        condoId,
        productId: entry._id,
        name: entry.name,
        quantity,
        total: price * quantity,
        createdAt,
        lastEventAt: new Date(createdAt.getTime() + 20 * hour),
        cardType,
        ...(kind === 'slot' && {
          appointment: atHour(dayAfter(todayIn(building, condoId), -1), 14.5, zoneOf(building, condoId)),
        }),
      };
    }),
  ),
);

interface ConciergeSlot {
  day: string;
  /** "09:30", on the building's clock. */
  start: string;
  end: string;
  moment: Date;
}

const openHours = [9.5, 10.25, 11, 14, 14.75, 15.5, 16.25];
const slotLength = 0.5;

/** When a product can still be booked, within the next two weeks. */
export const findSlots = (building: Building, { _id: productId, condoId }: ConciergeEntry): ConciergeSlot[] => {
  const timeZone = zoneOf(building, condoId);
  const today = todayIn(building, condoId);
  const taken = new Set(
    building
      .list(conciergeOrders)
      .filter((order) => order.productId === productId)
      .map(({ appointment }) => appointment?.getTime()),
  );
  return Array.from({ length: 14 }, (_, days) => dayAfter(today, days))
    .filter((day) => !isWeekend(day))
    .flatMap((day) =>
      openHours
        .filter((time) => chanceOf(`${productId} ${day} ${time}`) > 0.4)
        .map((time) => ({
          day,
          start: writeHour(time),
          end: writeHour(time + slotLength),
          moment: atHour(day, time, timeZone),
        })),
    )
    .filter(({ moment }) => moment.getTime() > Date.now() && !taken.has(moment.getTime()));
};

export const findProduct = (building: Building, condoId: string, productId: string) => {
  const entry = building.get(conciergeEntries, productId);
  return entry?.product && entry.condoId === condoId ? { ...entry, product: entry.product } : undefined;
};

interface Wish {
  productId: string;
  quantity: number;
  /** The start of a slot, in milliseconds. */
  start?: number;
}

/** Prices and slots are the building's own, whatever the device says. */
export const orderAtConcierge = ({ building, user }: Asker, condoId: string, { productId, quantity, start }: Wish) => {
  const entry = findProduct(building, condoId, productId);
  if (!entry) throw new Refusal('NOT_FOUND', 'No such product');
  const { kind, price } = entry.product;
  if (kind !== 'quantity' && quantity !== 1) throw new Refusal('BAD_REQUEST', 'There is one of it');
  const slot =
    kind === 'slot' ? findSlots(building, entry).find(({ moment }) => moment.getTime() === start) : undefined;
  if (kind === 'slot' && !slot) throw new Refusal('BAD_REQUEST', 'BEA_error_slot_taken');
  const now = new Date();
  return building.put(conciergeOrders, {
    _id: newId(),
    userId: user._id,
    condoId,
    productId,
    name: entry.name,
    quantity,
    total: price * quantity,
    createdAt: now,
    lastEventAt: now,
    appointment: slot?.moment,
  });
};
