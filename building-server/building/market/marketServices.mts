/*
 * Turns the examples of the market into services for each condo that has a market place, and
 * answers what is asked of them: who can order, what is left, and when slots begin. An example
 * with variants yields one service plus a service for each variant, tied by ids in both
 * directions. They all lie in one table, from which the lookups read and to which stock is written
 * back. Days are compared as texts, so they must keep the form with the year first.
 */
import type { WeekdayId } from '../../../src/core/dates/ranges.ts';
import type { MarketService } from '../../../src/screens/MarketPlace/service.ts';
import { type Building, type Row, table } from '../building.mts';
import { companies } from '../companies.mts';
import { condosWith } from '../condos.mts';
import { workdayFrom } from '../days.mts';
import { attachExamples, wordsFor } from '../examples.mts';
import { idOf } from '../ids.mts';
import { writeRichText } from '../richText.mts';
import type { Asker } from '../rights.mts';
import { type ServiceExample, serviceExamples, serviceTypes } from './marketExamples.mts';

/** Something that a building sells or does for its occupants, or one of its variants. */
export interface Service extends MarketService {
  title: string;
  description: string;
  type: string;
  /** How many orders each slot takes. */
  slotPlaces: number;
  /** How long one lasts, in minutes. */
  slotLength: number;
  /** Days such as "2026-05-04" on which it is closed for once. */
  closedDays: string[];
}

/**
 * Made from the title and the condo alone, so two services with the same English title in one
 * condo would share an id.
 */
export const serviceId = (title: string, condoId: string) => idOf(`service ${title} ${condoId}`);

const createService = (building: Building, condoId: string, example: ServiceExample): Service[] => {
  const { pictures, age = 0, company, closedIn, isRichText, variants, link_third_party, en, fr, ...offer } = example;
  const { place, description, ...words } = wordsFor(building, condoId, { en, fr });
  // The age counts in days, and an hour is added: without an age, the service was changed an hour
  // ago.
  const changedAt = new Date(Date.now() - (age + 1 / 24) * 86_400_000);
  const tenant = building.find(companies, ({ name }) => name === company);
  // The defaults stand before the offer, so an example can set its own places and length; what is
  // worked out here comes after it and wins.
  const service: Service = {
    slotPlaces: 1,
    slotLength: 30,
    ...offer,
    ...words,
    description: isRichText ? writeRichText(description) : description,
    _id: serviceId(en.title, condoId),
    condoId,
    createdAt: changedAt,
    updatedAt: changedAt,
    link_third_party: link_third_party && `${building.addressOf('partners')}${link_third_party}`,
    attachments: attachExamples('marketPlace', { pictures }),
    pick_up_location: offer.pick_up ? place : undefined,
    drop_off_location: offer.drop_off ? place : undefined,
    payment_location: offer.pay_outside_platform ? place : undefined,
    visibilityRights: tenant && { isVisibleToSelectedCompanies: true, visibleToCompanies: [{ _id: tenant._id }] },
    closedDays: closedIn ? [workdayFrom(closedIn)] : [],
  };
  // A variant starts as a copy of its service, so it inherits the company rights and the closed
  // days, and then gets its own changes, id and words. The name stays paired with it because the
  // categories need both.
  const articles = (variants ?? []).map(({ label, of }) => ({
    label,
    services: of.map(({ label: name, en: inEnglish, fr: inFrench, ...changes }): [typeof name, Service] => [
      name,
      {
        ...service,
        ...changes,
        _id: serviceId(`${en.title} ${name.valueEn}`, condoId),
        parentServiceId: service._id,
        multiple_article: undefined,
        title: wordsFor(building, condoId, { en: name.valueEn ?? '', fr: name.valueFr ?? '' }),
        description: wordsFor(building, condoId, { en: inEnglish, fr: inFrench }),
        vat: '20',
      },
    ]),
  }));
  if (articles.length === 0) return [service];
  const sold = articles.flatMap(({ services }) => services.map(([, variant]) => variant));
  const categories = articles.map(({ label, services }) => ({
    ...label,
    categories: services.map(([name, { _id }]) => ({ ...name, serviceId: _id })),
  }));
  return [{ ...service, categories, categoriesId: sold.map(({ _id }) => _id) }, ...sold];
};

export const services = table<Service>((building) =>
  condosWith(building, 'marketPlace').flatMap((condoId) =>
    serviceExamples.flatMap((example) => createService(building, condoId, example)),
  ),
);

/** The kinds of services in a building. */
export const marketServiceTypes = table<Row & { condoId: string; key: string }>((building) =>
  condosWith(building, 'marketPlace').flatMap((condoId) =>
    serviceTypes.map((key) => ({ _id: idOf(`service type ${key} ${condoId}`), condoId, key })),
  ),
);

export const servicesIn = (building: Building, condoId: string) =>
  building.list(services).filter((service) => service.condoId === condoId);

export const parentOf = (building: Building, { parentServiceId }: Service) => building.get(services, parentServiceId);

/** Whether the catalogue lists it for the asker; a variant goes with its service. */
export const canOrder = ({ building, user }: Asker, service: Service): boolean => {
  // A variant without rights of its own falls back on those of its service.
  const rights = service.visibilityRights ?? parentOf(building, service)?.visibilityRights;
  if (user.role === 'manager' || !rights) return true;
  const company = user.companyByCondo?.[service.condoId];
  if (rights.isVisibleToEveryone || (company && rights.isVisibleToAllCompanies)) return true;
  return !!rights.isVisibleToSelectedCompanies && !!rights.visibleToCompanies?.some(({ _id }) => _id === company);
};

/** Whether it costs something. */
export const isPriced = ({ price }: Pick<Service, 'price'>) => Number(price ?? 0) > 0;

// Stock

/** How many are left; no limit is infinity. */
export const leftOf = ({ unlimited_quantity, quantity_available }: Service) =>
  unlimited_quantity === false ? Number(quantity_available) || 0 : Number.POSITIVE_INFINITY;

/** Takes some out of stock, or puts a negative number back. */
export const takeFromStock = (building: Building, service: Service, quantity: number) => {
  // Without a limit the quantity isn't touched, also when something is put back.
  if (leftOf(service) === Number.POSITIVE_INFINITY) return;
  // Stays at zero or above, and is stored as text: of 3 left, taking 5 leaves "0", while taking -2
  // puts two back and gives "5".
  building.update(services, service._id, { quantity_available: `${Math.max(leftOf(service) - quantity, 0)}` });
};

// Days and slots. Days are texts such as "2026-05-04", as everywhere in the building; devices write "04/05/2026".

export const readDay = (text: string) => text.split('/').reverse().join('-');
export const writeDay = (day: string) => day.split('-').reverse().join('/');

/**
 * In the order of getUTCDay, which gives 0 for Sunday.
 */
const weekdays: WeekdayId[] = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];
/**
 * A text with only a date is read as midnight UTC, so the weekday is asked in UTC too; local time
 * could give the day before. "2026-05-04" gives 1, a Monday.
 */
export const weekdayOf = (day: string) => weekdays[new Date(day).getUTCDay()] as WeekdayId;

/** The hours at which a day's slots begin; none when it is closed. */
export const slotsOn = ({ openedDays, closedDays }: Service, day: string) =>
  closedDays.includes(day) ? [] : ((openedDays?.[weekdayOf(day)] ?? []) as string[]);
