/*
 * Translates between the building's concierge records and the answers that devices get, with field
 * names such as PublicPrice and ProviderDisponibility. A device goes down from the desk's services
 * through levels of categories to products, then to one product with its price, tax and free
 * slots. An order comes in through takeOrder, which checks its shape and the caller's access
 * before it is recorded, and can be read back in a list or singly. Nothing is kept here: answers
 * are built from the building's records on each call.
 */
import {
  type ConciergeEntry,
  type ConciergeOrder,
  conciergeEntries,
  conciergeOf,
  conciergeOrders,
  findProduct,
  findSlots,
  hasAccess,
  orderAtConcierge,
} from '../building/concierges/conciergerie.mts';
import type { Caller } from './feature.mts';
import { partnerMethods } from './partnerMethods.mts';
import { ServerError } from './serverError.mts';
import { matching, record, text } from './shapes.mts';

// What the concierge service tells, in its own records, and what it is told.

export const conciergeMethod = partnerMethods('beaIntegration', 'view.concierge');

export const checkAccess = (caller: Caller, condoId: string) => {
  if (!hasAccess(caller, condoId)) throw new ServerError(403, 'BEA_error_unauthorized');
};

/**
 * Several answers share this object, so spread it to add a field, as describeSlots does, and do
 * not alter it.
 */
const done = { Success: true };
const taxRate = 20;
/** The tax that is in a price. */
const taxIn = (price: number) => Math.round((price * 100 * taxRate) / (100 + taxRate)) / 100;
const productTypes = { simple: 1, slot: 2, quantity: 3 };

/**
 * A price of 0 is still sent, since only undefined leaves PublicPrice out. CategoryId is there for
 * products only.
 */
const describeRow = ({ _id, name, price, product, parentId }: ConciergeEntry) => ({
  Id: _id,
  Name: name,
  ...(price !== undefined && { PublicPrice: price }),
  ...(product && { CategoryId: parentId }),
});

/**
 * A null parentId gives the top of the catalogue, which describeDesk shows as the services.
 */
const childrenOf = ({ building }: Caller, condoId: string, parentId: string | null) =>
  building.list(conciergeEntries).filter((entry) => entry.condoId === condoId && entry.parentId === parentId);

export const describeDesk = (caller: Caller, condoId: string) => {
  const { hours, place, phone } = conciergeOf(caller.building, condoId).desk;
  const LastCguPath = `${caller.building.addressOf('partners')}/concierge/terms`;
  return {
    lodgeData: { Result: done, Lodge: { Opendate: hours, Location: place, Phone: phone, LastCguPath } },
    customerServices: { Result: done, Services: childrenOf(caller, condoId, null).map(describeRow) },
  };
};

/** A level of the catalogue holds either categories or products. */
export const describeLevel = (caller: Caller, condoId: string, parentId: string) => {
  const entries = childrenOf(caller, condoId, parentId);
  const rows = entries.map(describeRow);
  // One product among the entries makes the whole level ProductPrices. An empty level comes back
  // as Categories with no rows.
  return entries.some(({ product }) => product) ? { ProductPrices: rows } : { Categories: rows };
};

/**
 * A non-empty closed text is the reason why nothing can be booked: it goes out as the error, with
 * null for the slots. Otherwise the slots are a list, which may be empty.
 */
const describeSlots = (caller: Caller, entry: ConciergeEntry & Required<Pick<ConciergeEntry, 'product'>>) => {
  const { closed = '' } = entry.product;
  if (closed) return { Result: { Success: false, ErrorDescription: closed }, ProviderDisponibility: null };
  return {
    Result: { ...done, ErrorDescription: '' },
    ProviderDisponibility: findSlots(caller.building, entry).map(({ day, start, end }) => ({
      Date: `${day}T00:00:00`, // on the building's clock
      StartHour: start,
      EndHour: end,
    })),
  };
};

/**
 * An unknown product throws a 404. Slots are looked up for products of kind "slot" only, and a
 * price of 0 makes WithPrice false.
 */
export const describeProduct = (caller: Caller, condoId: string, productId: string) => {
  const entry = findProduct(caller.building, condoId, productId);
  if (!entry) throw new ServerError(404, 'No such product');
  const { product, serviceId, parentId } = entry;
  return {
    Id: entry._id,
    Name: entry.name,
    Comment: product.comment,
    PublicPrice: product.price,
    PublicPriceTVA: taxIn(product.price),
    TVA: taxRate,
    CodeProductType: productTypes[product.kind],
    ProviderId: 1,
    PriceGridId: 1,
    ServiceId: serviceId,
    WithPrice: product.price > 0,
    CategoryIdParent: serviceId,
    ServiceName: caller.building.get(conciergeEntries, serviceId)?.name,
    CategoryId: parentId,
    CategoryName: caller.building.get(conciergeEntries, parentId)?.name,
    ...(product.kind === 'slot' && { providerDisponibility: describeSlots(caller, { ...entry, product }) }),
  };
};

/**
 * An order without an appointment gets IsAppointment false and a null date. These times are in
 * UTC, unlike the slot dates.
 */
const describeTimes = ({ createdAt, lastEventAt, appointment }: ConciergeOrder) => ({
  DateCreated: createdAt.toISOString(),
  DateLastEvent: lastEventAt.toISOString(),
  IsAppointment: appointment !== undefined,
  DateAppointment: appointment?.toISOString() ?? null,
});

export const describeOrders = ({ building, user }: Caller, condoId: string) => ({
  Result: done,
  Orders: building
    .list(conciergeOrders)
    .filter((order) => order.userId === user._id && order.condoId === condoId)
    .map((order) => ({ Id: order._id, ...describeTimes(order), ServiceName: order.name, Amount: order.total })),
});

/**
 * An order that does not exist, is someone else's or belongs to another building gets the same
 * unsuccessful answer, so the caller cannot tell these cases apart. Nothing is thrown, unlike in
 * describeProduct. The unit price is worked out from the total: 36 for 3 gives 12.
 */
export const describeOrder = ({ building, user }: Caller, condoId: string, orderId: string) => {
  const order = building.get(conciergeOrders, orderId);
  if (order?.userId !== user._id || order.condoId !== condoId) return { Result: { Success: false }, OrderLines: [] };
  const { _id, name, quantity, total, cardType } = order;
  const line = {
    OrderId: _id,
    ProductName: name,
    Quantity: quantity,
    TotalAmount: total,
    Price: total / quantity,
    ...(cardType ? { cardType } : { payment_location: conciergeOf(building, condoId).desk.place }),
  };
  return { Result: done, Order: describeTimes(order), OrderLines: [line] };
};

/**
 * Quantities come as text, from "1" to "100" without leading zeros: "0", "05" and "101" are
 * refused. A dateSlot of false means that no slot was chosen; otherwise both of its ends must be
 * digits only.
 */
const isWish = record({
  id: text,
  quantity: matching(/^([1-9]\d?|100)$/),
  dateSlot: (value): value is { startDate: string } | false =>
    value === false || record({ startDate: matching(/^\d+$/), endDate: matching(/^\d+$/) })(value),
});

export const takeOrder = conciergeMethod([isWish], (caller, condoId, { id, quantity, dateSlot }) => {
  checkAccess(caller, condoId);
  // The test is on dateSlot and not on the number, so a start of "0" would still count as a start.
  // Without a slot, start stays undefined.
  const start = dateSlot ? Number(dateSlot.startDate) : undefined;
  orderAtConcierge(caller, condoId, { productId: id, quantity: Number(quantity), start });
  return { Result: done };
});
