import { type BookingDateObject, resaTimeToDate } from '~/core/dates';
import { t } from '~/translations';
import type {
  ExtraServicesSelection,
  OpenHoursEntry,
  PeriodName,
  Resource,
  ResourceExtraService,
  ResourceExtraServicesData,
} from '../resourceTypes';
import { getBookPricesPeriods, getPriceForDuration } from './prices';
import type {
  AppliedPromoCode,
  DateRange,
  Payer,
  ReservationPriceData,
  ReservationPriceSummary,
  ServiceCategorySummary,
  ServicesPriceSummary,
  SummaryItem,
  VatLines,
} from './priceTypes';
import {
  type CreditRights,
  getPriceInCredit,
  getPromoCodeReduc,
  getReservationReductions,
  type PaymentMeans,
} from './reductions';

/** Tax in cents by its rate in percent. */
type VatByRate = Map<number, number>;

const addVat = (vatByRate: VatByRate, rate: number, amount: number) =>
  vatByRate.set(rate, (vatByRate.get(rate) ?? 0) + amount);

const listVat = (vatByRate: VatByRate): VatLines =>
  [...vatByRate].sort(([a], [b]) => a - b).map(([rate, amount]) => [String(rate), amount]);

const isManager = ({ role }: Payer) => role === 'manager';

/** The chosen services with what they cost. */
const priceServices = (
  services: readonly ResourceExtraService[],
  selection: ExtraServicesSelection,
  payer: Payer,
  vatByRate: VatByRate,
) =>
  Object.entries(selection).flatMap(([id, choice]) => {
    const service = services.find(({ _id }) => _id === id);
    if (!service || !choice?.quantity) return [];
    const { quantity } = choice;
    const isFree = isManager(payer);
    const priceInclVat = isFree ? 0 : (service.priceInclVat ?? 0) * quantity;
    const priceExclVat = isFree ? 0 : (service.priceExclVat ?? 0) * quantity;
    const rate = Number.parseInt(String(service.vat), 10) || 0;
    if (service.priceInclVat && rate) addVat(vatByRate, rate, priceInclVat - priceExclVat);
    return [{ service, quantity, rate, priceInclVat, priceExclVat }];
  });

/** Groups the chosen services by category, and adds their tax to the map. */
export const getExtraServicesSummary = (
  services: readonly ResourceExtraService[],
  selection: ExtraServicesSelection,
  payer: Payer,
  vatByRate: VatByRate = new Map(),
) => {
  const groups = new Map<string, ServiceCategorySummary>();
  for (const { service, quantity, priceInclVat, priceExclVat } of priceServices(
    services,
    selection,
    payer,
    vatByRate,
  )) {
    const { category } = service;
    const name = t(`RESERVATION__${category.toUpperCase()}`);
    const group = groups.get(category) ?? { name, services: [], total: 0, totalNoVat: 0 };
    group.services.push({ name: service.name, quantity });
    group.total += priceInclVat;
    group.totalNoVat += priceExclVat;
    groups.set(category, group);
  }
  const summary = [...groups.values()];
  return { summary, total: summary.reduce((sum, group) => sum + group.total, 0), retVat: vatByRate };
};

/** For services that are ordered without a resource. */
export const prepareSummaryForServices = (
  services: readonly ResourceExtraService[],
  selection: ExtraServicesSelection,
  payer: Payer,
): ServicesPriceSummary => {
  const vatByRate: VatByRate = new Map();
  const lines = priceServices(services, selection, payer, vatByRate);
  return {
    summary: lines.map(({ service, quantity, rate, priceInclVat, priceExclVat }) => ({
      name: service.name,
      quantity,
      price: {
        total: priceInclVat,
        vat: isManager(payer) ? 0 : rate,
        priceExclVat,
        unitPriceInclVat: service.priceInclVat ?? 0,
        unitPriceExclVat: service.priceExclVat ?? 0,
        period: 'unit',
      },
      free: !service.priceInclVat,
    })),
    total: lines.reduce((sum, { priceInclVat }) => sum + priceInclVat, 0),
    allVat: listVat(vatByRate),
  };
};

interface PricedBooking extends PaymentMeans {
  payer: Payer;
  resource: Pick<Resource, 'name' | 'priceList' | 'openHours' | 'vat'>;
  range: DateRange;
  /** Units of the resource. */
  quantity?: number;
  resourceExtraServices?: Pick<ResourceExtraServicesData, 'extraServices'> | null;
  selection?: ExtraServicesSelection | null;
  promo?: AppliedPromoCode | null;
}

/** Fails when the resource has prices, but none for the chosen time. */
export const prepareReservationSummary = (priced: PricedBooking): ReservationPriceSummary => {
  const { payer, resource, range, quantity = 1, resourceExtraServices, selection, promo } = priced;
  const price = getPriceForDuration(resource.priceList ?? [], range, resource.openHours ?? [], quantity, payer);
  const vatByRate: VatByRate = new Map();
  if (resource.vat && price.totalPrice) addVat(vatByRate, resource.vat, price.totalPrice - price.totalPriceExclVat);

  const services = Object.values(resourceExtraServices?.extraServices ?? {}).flatMap((list) => list ?? []);
  const extraServices =
    resourceExtraServices && selection ? getExtraServicesSummary(services, selection, payer, vatByRate) : undefined;

  const items = Object.entries(price.pricesDetails)
    .filter(([, line]) => line.quantity > 0)
    .map(([period, line]): SummaryItem => {
      const units = line.quantity * quantity;
      return {
        name: resource.name ?? '',
        quantity: units > 1 || quantity > 1 ? units : undefined,
        price: {
          total: Math.round(line.priceInclVat),
          vat: resource.vat,
          priceExclVat: line.priceExclVat,
          unitPriceInclVat: line.unitPriceInclVat,
          unitPriceExclVat: line.unitPriceExclVat,
          period: period as PeriodName,
        },
        free: price.totalPrice === 0,
      };
    });

  const whole = price.totalPrice + (extraServices?.total ?? 0);
  const reductions = getReservationReductions(whole, promo, priced);
  return {
    items,
    creditsUsed: reductions.creditsReduc.used,
    creditsInEuro: reductions.creditsReduc.euro,
    persoCreditUsed: reductions.persoCreditsReduc.used,
    persoCreditEuro: reductions.persoCreditsReduc.euro,
    tabUsed: reductions.tabReduc,
    promoCode: reductions.promo,
    // A booking that was paid for and is now shorter costs nothing more.
    total: Math.max(0, Math.round(whole - reductions.totalReduc)),
    totalWOReduc: Math.round(whole),
    extraServices: extraServices?.summary,
    allVat: listVat(vatByRate),
  };
};

/** All that the form shows of a booking's price, which changes with each choice. */
export const getReservationPriceDatas = (priced: PricedBooking & CreditRights): ReservationPriceData => {
  try {
    const summary = prepareReservationSummary(priced);
    const { total, totalWOReduc } = summary;
    const hasCredits = priced.companyCreditSettings || priced.persoCreditSettings;
    const credits = hasCredits
      ? getPriceInCredit(totalWOReduc - getPromoCodeReduc(totalWOReduc, priced.promo), priced.payer, priced, priced)
      : { credit: 0, euro: totalWOReduc };
    return { totalNoVat: 0, total, credits, summary, isFree: totalWOReduc === 0 };
  } catch {
    // There is no price for this time: without a summary the form can't be sent.
    return { totalNoVat: 0, total: 0, credits: { credit: 0, euro: 0 }, isFree: false };
  }
};

/** For how long a booking takes the resource while it is open, in milliseconds. */
export const getBookingDuration = (
  { startTime, endTime }: { startTime: BookingDateObject; endTime: BookingDateObject },
  { openHours }: { openHours?: readonly OpenHoursEntry[] | null },
) => {
  const range = { start: resaTimeToDate(startTime), end: resaTimeToDate(endTime) };
  const hours = (openHours ?? []).map(({ start, end }) => ({ start, end }));
  const stretches = getBookPricesPeriods([{ period: 'hour', priceInclVat: 1, priceExclVat: 1 }], range, hours);
  return stretches.reduce((sum, { quantity }) => sum + quantity, 0) * 3_600_000;
};

const periods: readonly PeriodName[] = ['hour', 'halfday', 'day', 'week', 'month'];

/** A resource's prices in the order in which they are shown. Other periods come first. */
export const getResourcePriceOrderedItem = <Price extends { period: string }>(
  priceList: readonly Price[],
  order: readonly string[] = periods,
) => [...priceList].sort((a, b) => order.indexOf(a.period) - order.indexOf(b.period));
