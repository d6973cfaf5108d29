/*
 * Turns the form an occupant fills in into a line of their basket, replaces or removes such a
 * line, and works out the closed days of a month. saveLine checks who owns the line, then the
 * form, then builds the order and tests its slots and stock; the order is stored or booked only
 * after that. Bad input ends in a Refusal, while a lost slot is reported by an empty id.
 */
import { describeFiles } from '../../graphql/describe.mts';
import { newId } from '../ids.mts';
import { Refusal } from '../refusal.mts';
import type { Asker } from '../rights.mts';
import { book, findOpenBasket } from './marketCheckout.mts';
import { type Basket, baskets, copyService, daysOf, findOwnOrder, type Order, orders } from './marketOrders.mts';
import { canOrder, isPriced, parentOf, type Service, slotsOn } from './marketServices.mts';
import { findLostSlots, findShortages } from './marketStock.mts';

/**
 * These names are keys of the service as well as of the form. The form's type, the check in
 * checkOffered and the copy in saveLine all follow this list.
 */
const deliveries = ['pick_up', 'drop_off', 'delivered_by_staff', 'picked_up_by_staff'] as const;

/** What an occupant fills in. */
export type OrderForm = Record<(typeof deliveries)[number], boolean> & {
  /**
   * Kept only if the service allows comments; otherwise an empty text is stored.
   */
  special_request: string;
  /**
   * A whole number from 1 to 999 as text. It is stored in plain form, so "03" becomes "3".
   */
  quantity: string;
  /**
   * Digits in the pattern 00/00/0000. Services without time slots ignore it.
   */
  day_selected: string | null;
  /**
   * Only the first five characters are kept, so "09:30-10:00" is stored as "09:30".
   */
  time_slot: string;
  use_recurring_service: boolean;
  recurring_frequency: string;
  recurring_frequency_nb: number;
  recurring_days: string[];
  /**
   * If it is empty, daysOf plans no further than the first day.
   */
  recurring_end_date: string;
  recurring_month: string;
  useCredits: boolean;
  useCompanyTab: boolean;
  usePersoCredits: boolean;
  promoCode: string | null;
  filesId: unknown[];
};

const refuse = (reason: string): never => {
  throw new Refusal('BAD_REQUEST', reason);
};

const checkOffered = (asker: Asker, service: Service, form: OrderForm) => {
  if (!canOrder(asker, service) || service.isThirdParty || service.multiple_article) refuse('It can’t be ordered');
  // An empty text gives 0 and words give NaN, so both fail the check below.
  const quantity = Number(form.quantity);
  if (!Number.isInteger(quantity) || quantity < 1 || quantity > 999) refuse('Not a quantity');
  const offered = deliveries.filter((delivery) => service[delivery]);
  const chosen = deliveries.filter((delivery) => form[delivery]);
  // Exactly one way if the service offers some, none if it offers none. With two offered, choosing
  // both is refused just like choosing neither.
  if (chosen.some((delivery) => !offered.includes(delivery)) || chosen.length !== Math.min(offered.length, 1)) {
    refuse('Not a way in which it is delivered');
  }
  // Repeating needs time slots, since the days of a series are planned from a chosen day.
  if (form.use_recurring_service && !(service.allow_recurring_service && service.use_time_slot)) {
    refuse('It can’t be repeated');
  }
};

/** When it is to take place, as far as the service asks for it. */
const readTimes = (service: Service, form: OrderForm): Partial<Order> => {
  // Leaves out the day and the whole rhythm, so such an order has no days for daysOf.
  if (!service.use_time_slot) return {};
  if (!/^\d\d\/\d\d\/\d{4}$/.test(form.day_selected ?? '')) refuse('A day is missing');
  // TypeScript doesn't take the call of `refuse` above as an end of the path, hence the fallback
  // for a day that can't be null here.
  const times: Partial<Order> = {
    day_selected: form.day_selected ?? '',
    time_slot: form.time_slot.slice(0, 5),
    use_recurring_service: form.use_recurring_service,
    recurring_frequency: form.recurring_frequency,
    recurring_frequency_nb: form.recurring_frequency_nb,
    recurring_days: form.recurring_days,
    recurring_end_date: form.recurring_end_date,
    recurring_month: form.recurring_month,
  };
  // Counted with the same daysOf that plans the days, so the number agrees with the rule stored
  // beside it.
  return { ...times, recurring_occurence: form.use_recurring_service ? daysOf(times).length : 1 };
};

const openBasket = ({ building, user }: Asker, condoId: string): Basket =>
  building.put(baskets, { _id: newId(), condoId, userId: user._id, status: 'in_progress' });

/**
 * Puts an order into the open basket, or in place of a line of it; a free one can be booked at once. Gives its id, or
 * nothing when its slot is gone.
 */
export const saveLine = (asker: Asker, service: Service, form: OrderForm, lineId?: string | null, isFinal = false) => {
  const { building, user } = asker;
  const { condoId } = service;
  // Throws unless the line exists and belongs to the asker.
  const former = lineId ? findOwnOrder(asker, lineId) : undefined;
  if (former?.validatedAt) refuse('It is booked already');
  if (former && former.condoId !== condoId) refuse('Not of this building');
  // Only free services may skip the basket.
  if (isFinal && isPriced(service)) refuse('It has to be paid');
  checkOffered(asker, service, form);

  const basket = findOpenBasket(asker, condoId);
  // A replaced line keeps its id, basket and creation date; the rest is taken afresh from the
  // service and the form, so a changed price takes effect on saving.
  const line: Order = {
    ...copyService(service),
    ...readTimes(service, form),
    _id: former?._id ?? newId(),
    userId: user._id,
    marketBaskedId: former?.marketBaskedId ?? basket?._id,
    quantity: `${Number(form.quantity)}`,
    createdAt: former?.createdAt ?? new Date(),
    updatedAt: new Date(),
    validatedAt: null,
    ...Object.fromEntries(deliveries.map((delivery) => [delivery, form[delivery]])),
    special_request: service.allowComment ? form.special_request : '',
    attachments: service.allowComment ? describeFiles(building, 'BasketFiles', form.filesId) : [],
    useCredits: form.useCredits,
    useCompanyTab: form.useCompanyTab,
    usePersoCredits: form.usePersoCredits,
    promoCode: form.promoCode,
  };
  // No refusal here: the empty id lets the caller tell a lost slot from a faulty form.
  if (findLostSlots(building, [line]).length > 0) return '';
  if (Object.keys(findShortages(building, [line])).length > 0) {
    refuse(line.use_recurring_service ? 'RECURRING_NO_QUANTITY' : 'NOT_ENOUGH_ITEM');
  }
  // A booking at once is detached from any basket. Otherwise a new basket is opened only if
  // neither the former line nor the occupant has one, and only now, so that a refused form leaves
  // no empty basket behind.
  if (isFinal) book(asker, [{ ...line, marketBaskedId: undefined }]);
  else building.put(orders, { ...line, marketBaskedId: line.marketBaskedId ?? openBasket(asker, condoId)._id });
  return line._id;
};

export const removeLine = (asker: Asker, lineId: string) => {
  // Also throws if the line is somebody else's. Only the line goes; its basket stays, even if
  // nothing is left in it.
  if (findOwnOrder(asker, lineId).validatedAt) refuse('It is booked already');
  asker.building.remove(orders, lineId);
};

/** The days of a month on which it is closed although its weekday is open. */
export const closedIn = (building: Asker['building'], service: Service, month: string) =>
  (parentOf(building, service) ?? service).closedDays.filter(
    (day) => day.startsWith(month) && slotsOn({ ...service, closedDays: [] }, day).length > 0,
  );
