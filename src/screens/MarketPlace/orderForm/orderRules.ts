import { dayjs, readText } from '~/core/dates';
import type { PaymentMethodChoice } from '~/screens/Booking';
import type { AttachmentReference } from '~/server/attachments';
import { t } from '~/translations';
import { isOutOfStock } from '../offer';
import type { MarketOrder } from '../order';
import { orderDayPattern } from '../recurSentence';
import type { MarketService } from '../service';
import type { MarketOrderRequest, OrderRecurrence } from './orderService';

/** Free services are booked at once, the others go into the basket. */
export const isPriced = ({ price }: Pick<MarketService, 'price'>) => Number(price || 0) !== 0;

const deliveryModes = ['pick_up', 'drop_off', 'delivered_by_staff', 'picked_up_by_staff'] as const;
export type DeliveryMode = (typeof deliveryModes)[number];

export interface DeliveryOption {
  id: DeliveryMode;
  subLabel?: string;
}

type Delivery = Pick<MarketService, DeliveryMode | 'pick_up_location' | 'drop_off_location'>;

/** The ways in which an order can change hands, with their place. */
export const parseDelivery = (service: Delivery, building: { type?: string | null }): DeliveryOption[] => {
  const place = building.type === 'office' ? '_OFFICE' : '';
  const labels: Record<DeliveryMode, string | undefined> = {
    pick_up: service.pick_up_location,
    drop_off: service.drop_off_location,
    delivered_by_staff: t(`DELIVERED_BY_STAFF_DETAIL_OCCUPANT${place}`),
    picked_up_by_staff: t(`PICKED_UP_BY_STAFF_DETAIL_OCCUPANT${place}`),
  };
  return deliveryModes.filter((id) => service[id]).map((id) => ({ id, subLabel: labels[id] }));
};

type Stock = Pick<MarketService, 'unlimited_quantity' | 'quantity_available' | 'isThirdParty'>;

const mostAtOnce = 100;

/** How many can be ordered at once. */
export const getLargestQuantity = (service: Stock) =>
  service.unlimited_quantity ? mostAtOnce : Number.parseInt(service.quantity_available || '0', 10) || 0;

/** What is typed and chosen; files and means of payment are kept beside it. */
export interface OrderDraft extends OrderRecurrence {
  delivery?: DeliveryMode;
  quantity: string;
  special_request: string;
  /** "DD/MM/YYYY"; the empty text for none. */
  day_selected: string;
  time_slot: string;
}

export const emptyDraft: OrderDraft = {
  quantity: '1',
  special_request: '',
  day_selected: '',
  time_slot: '',
  use_recurring_service: false,
  recurring_frequency: 'monthly',
  recurring_frequency_nb: 1,
  recurring_month: 'exact',
  recurring_days: [],
  recurring_end_date: '',
  recurring_occurence: 1,
};

/** A line of the basket as the form shows it, as far as the service still offers what was chosen. */
export const readLine = (line: MarketOrder, service: MarketService): OrderDraft => {
  const quantity = Number.parseInt(`${line.quantity}`, 10);
  const isInStock = service.unlimited_quantity || quantity <= getLargestQuantity(service);
  const rule = line as Partial<OrderRecurrence>;
  const mayRepeat = Boolean(service.use_time_slot && service.allow_recurring_service);
  return {
    delivery: deliveryModes.find((mode) => line[mode] && service[mode]),
    quantity: quantity > 0 && isInStock ? String(quantity) : '1',
    special_request: line.special_request ?? '',
    day_selected: (service.use_time_slot && line.day_selected) || '',
    time_slot: (service.use_time_slot && line.time_slot) || '',
    use_recurring_service: mayRepeat && Boolean(rule.use_recurring_service),
    recurring_frequency: rule.recurring_frequency ?? emptyDraft.recurring_frequency,
    recurring_frequency_nb: rule.recurring_frequency_nb ?? emptyDraft.recurring_frequency_nb,
    recurring_month: rule.recurring_month ?? emptyDraft.recurring_month,
    recurring_days: rule.recurring_days?.filter(Boolean) ?? emptyDraft.recurring_days,
    recurring_end_date: rule.recurring_end_date ?? emptyDraft.recurring_end_date,
    recurring_occurence: rule.recurring_occurence ?? emptyDraft.recurring_occurence,
  };
};

/** A series needs one of what it orders each time. */
export const hasStockForSeries = (service: Stock, { recurring_occurence: count }: OrderRecurrence) =>
  service.unlimited_quantity || count <= getLargestQuantity(service);

const isSeriesComplete = (service: MarketService, draft: OrderDraft) =>
  draft.recurring_frequency_nb >= 1 &&
  draft.recurring_occurence >= 1 &&
  draft.recurring_end_date !== '' &&
  (draft.recurring_frequency === 'monthly' || draft.recurring_days.length > 0) &&
  hasStockForSeries(service, draft);

/** Whether nothing is missing for an order. */
export const canSubmit = (service: MarketService, draft: OrderDraft) => {
  const modes = deliveryModes.filter((mode) => service[mode]);
  return (
    !isOutOfStock(service) &&
    (modes.length < 2 || draft.delivery !== undefined) &&
    (!isPriced(service) || Number.parseInt(draft.quantity, 10) > 0) &&
    (!service.use_time_slot || Boolean(draft.day_selected && draft.time_slot)) &&
    (!draft.use_recurring_service || isSeriesComplete(service, draft))
  );
};

interface Payment {
  choice: PaymentMethodChoice;
  /** Of an accepted code. */
  code?: string;
}

/** The order as the server takes it. */
export const writeRequest = (
  service: MarketService,
  { delivery, day_selected, ...draft }: OrderDraft,
  { choice, code }: Payment,
  filesId: AttachmentReference[],
): MarketOrderRequest => {
  const offered = deliveryModes.filter((mode) => service[mode]);
  const chosen = offered.length === 1 ? offered[0] : delivery;
  return {
    ...draft,
    pick_up: chosen === 'pick_up',
    drop_off: chosen === 'drop_off',
    delivered_by_staff: chosen === 'delivered_by_staff',
    picked_up_by_staff: chosen === 'picked_up_by_staff',
    quantity: isPriced(service) ? draft.quantity : '1',
    day_selected: day_selected || null,
    useCredits: choice.credit,
    useCompanyTab: choice.tab,
    usePersoCredits: choice.persoCredits,
    promoCode: code ?? null,
    filesId,
  };
};

/** "YYYY-MM-DD", as calendars have it. */
export const toCalendarDay = (day: string) => (day ? readText(day, orderDayPattern).format('YYYY-MM-DD') : '');
export const toOrderDay = (day: Date | string) => dayjs(day).format(orderDayPattern);
