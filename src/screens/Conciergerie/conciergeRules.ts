import { createDovraDate, getBuildingDay, readDate } from '~/core/dates';
import { getPaymentMethodTypeIcon } from '~/core/money';
import { withLabel } from '~/core/texts';
import type { BEAOrderLine, BEAOrderTimes } from '~/server/conciergeOrderService';
import { getErrorText } from '~/server/errorText';
import type { StoredFeedback } from '~/server/feedbackService';
import { enTranslations, t } from '~/translations';
import {
  type BEADisponibility,
  type BEAOrder,
  type BEAOrderRequest,
  type BEAServiceItem,
  type BEAServicePrice,
  ProductType,
} from './conciergeService';

/** The code with which the authorisation page came back; nothing at any other address. */
export const readCode = (address: string, callbackUrl: string) => {
  const [place, query = ''] = address.split('?');
  if (place !== callbackUrl) return undefined;
  const codes = query.split('&').filter((pair) => pair.startsWith('code='));
  return codes.at(-1)?.slice('code='.length) || undefined;
};

/** Why the concierge refused: most of its messages are our keys in any spelling, some with a number. */
export const getConciergeErrorText = (error: unknown) => {
  const message = error instanceof Error ? error.message : String(error);
  const key = message.replace(/ ?\[\w+\]$/, '').toUpperCase();
  return enTranslations.has(key) ? t(key) : getErrorText(error);
};

/** Amounts are in euros in every building. */
export const formatAmount = (amount: number | string, sign = '€') => Number(amount).toFixed(2) + sign;

export const isPriced = ({ PublicPrice }: Pick<BEAServiceItem, 'PublicPrice'>) =>
  String(PublicPrice ?? '').trim() !== '' && Number(PublicPrice) >= 0;

/** What a row of the catalogue opens: the level below it, or a product. A service itself is no category. */
export const getTarget = (row: BEAServiceItem, parentServiceId: string | null) => {
  const serviceId = parentServiceId ?? row.Id;
  const categoryId = (isPriced(row) ? row.CategoryId : row.Id) ?? null;
  return { serviceId, categoryId: categoryId === serviceId ? null : categoryId };
};

export const getSummary = ({ PublicPrice, PublicPriceTVA }: BEAServicePrice, quantity: string) => {
  const total = Number(PublicPrice) * Number(quantity);
  const tax = Number(PublicPriceTVA) * Number(quantity);
  return { subtotal: total - tax, tax, total };
};

export interface Slot {
  /** Also its label. */
  _id: string;
  label: string;
  /** In milliseconds. */
  start: number;
  end: number;
}

/** "09:30" in milliseconds. */
const readDuration = (time: string) => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return (hours * 60 + minutes) * 60_000;
};

/** The days on which something can be booked. */
export const getOpenDays = (times: readonly BEADisponibility[]) => [
  ...new Set(times.map((time) => getBuildingDay(time.Date))),
];

/** What can be booked on a day, "YYYY-MM-DD" on the building's clock. */
export const getSlots = (times: readonly BEADisponibility[], day: string): Slot[] => {
  const start = createDovraDate(day).valueOf();
  return times
    .filter((time) => createDovraDate(time.Date).valueOf() === start)
    .map(({ StartHour, EndHour }) => {
      const label = `${StartHour} - ${EndHour}`;
      return { _id: label, label, start: start + readDuration(StartHour), end: start + readDuration(EndHour) };
    });
};

/** Whether everything that the product asks for has been chosen. */
export const isComplete = ({ CodeProductType }: BEAServicePrice, quantity: string, slot?: Slot) =>
  Number(quantity) > 0 && (CodeProductType !== ProductType.slot || slot !== undefined);

export const createRequest = (product: BEAServicePrice, quantity: string, slot?: Slot): BEAOrderRequest => ({
  id: product.Id,
  providerId: product.ProviderId,
  priceGridId: product.PriceGridId,
  serviceId: product.ServiceId,
  withPrice: product.WithPrice,
  quantity,
  publicPrice: product.PublicPrice,
  publicPriceTVA: product.PublicPriceTVA,
  codeProductType: product.CodeProductType,
  dateSlot: slot ? { startDate: String(slot.start), endDate: String(slot.end) } : false,
  categoryId: product.CategoryIdParent,
  categoryName: product.ServiceName,
  subCategoryId: product.CategoryId,
  subCategoryName: product.CategoryName,
  serviceName: product.Name,
});

/** Whether this is what was asked for: the same at another time, or more of it, is another order. */
export const isOrderOf = ({ serviceName, publicPrice, quantity, dateSlot }: BEAOrderRequest, order: BEAOrder) =>
  order.ServiceName === serviceName &&
  formatAmount(order.Amount) === formatAmount(Number(publicPrice) * Number(quantity)) &&
  (!dateSlot || createDovraDate(order.DateAppointment).valueOf() === Number(dateSlot.startDate));

export interface OrderRow {
  order: BEAOrder;
  /** The user's rating; a question that was skipped counts too. */
  feedback: StoredFeedback | null;
  /** The day on which it was made, over the first order of each day. */
  heading?: string;
}

/** When the user is expected, on the building's clock; nothing for an order without an appointment. */
export const getAppointmentText = ({ IsAppointment, DateAppointment }: BEAOrderTimes) =>
  IsAppointment && DateAppointment
    ? createDovraDate(DateAppointment).format(`${t('DATE_FORMAT_NUMERIC')} ${t('DATE_FORMAT_HOUR')}`)
    : '';

const toMoment = (date: string) => readDate(date).valueOf();

/** The newest orders first, under their days. */
export const listOrders = (orders: readonly BEAOrder[], ratings: readonly StoredFeedback[]): OrderRow[] => {
  const sorted = [...orders].sort((one, other) => toMoment(other.DateCreated) - toMoment(one.DateCreated));
  const days = sorted.map(({ DateCreated }) =>
    DateCreated ? readDate(DateCreated).format(t('DATE_FORMAT_DETAIL_TXT')) : undefined,
  );
  return sorted.map((order, place) => ({
    order,
    feedback:
      ratings.find(
        ({ containerId, createdAt }) => containerId === order.Id && createdAt === toMoment(order.DateCreated),
      ) ?? null,
    heading: days[place] === days[place - 1] ? undefined : days[place],
  }));
};

/** How an order is paid, as a line with its icon; nothing where there is nothing to pay. */
export const describePayment = ({ Price, payment_location: place, cardType, paymentType }: BEAOrderLine) => {
  if (!Number(Price)) return [];
  if (!place) {
    const icon = getPaymentMethodTypeIcon((cardType || paymentType || 'visa').toLowerCase());
    return [{ icon, text: t('PAYMENT_HAS_ALREADY_PROCEED') }];
  }
  const details = [withLabel(t('PAYMENT_LOCATION'), place)];
  return [{ icon: 'alertFilled', text: t('YOU_WILL_HAVE_TO_PAY'), details }];
};
