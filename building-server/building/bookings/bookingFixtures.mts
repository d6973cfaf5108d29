/*
 * Plans the example bookings of a building and returns them without storing them. A fixed table
 * gives the bookings of the people who can sign in, and a draw per resource, day and slot gives
 * those of their neighbours. Both go through create, which fills in defaults and prices. The
 * table's bookings come first, because the neighbours' must not overlap them. Times are readings
 * of the local clock held as if they were UTC, in milliseconds, until timesOf applies the zone.
 * Ids are made from fixed texts, and dates count from today.
 */
import { isOnSite } from '../attendances.mts';
import type { Building } from '../building.mts';
import { condos, nowIn, zoneOf } from '../condos.mts';
import { dayAfter, isWeekend, today, workdayFrom } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { chanceOf, idOf } from '../ids.mts';
import { findByAddress, isGuest, peopleIn, type User } from '../people.mts';
import { bookingContactsOf } from './bookingDecisions.mts';
import { priceResource, totalOf } from './bookingPrices.mts';
import { type Booking, timesOf } from './bookings.mts';
import { type Resource, resourceId, resources, servicesOf } from './resources.mts';

const minute = 60_000;
const hour = 60 * minute;
const quarter = 15 * minute;

/**
 * A value that is a multiple of the step already stays as it is.
 */
const roundUp = (value: number, step: number) => Math.ceil(value / step) * step;

interface Example {
  /** The resource's English name. */
  resource: string;
  /** Accounts by the beginning of their addresses. */
  by: string;
  /**
   * Whom it is for, by the beginning of the address; the booker when left out.
   */
  for?: string;
  /** Occupants only invite people of their company. */
  with?: string[];
  /** From today; weekends wait until Monday. */
  day: number;
  /** An end beyond 24 is on the next day; without hours it has just begun. */
  hours?: [from: number, to: number];
  /** It begins in about so many minutes, in place of hours. */
  soon?: number;
  /**
   * How many weekly dates it has. More than 1 makes a series.
   */
  weeks?: number;
  quantity?: number;
  /** English names with quantities. */
  services?: Record<string, number>;
  guests?: Booking['externalParticipants'];
  en: string;
  /**
   * The English title serves for both languages when this is left out.
   */
  fr?: string;
  /**
   * Spread last, so it wins over what is derived from the resource, such as status, paid or
   * isFree. Only the id can't be set here.
   */
  more?: Partial<Booking>;
}

/**
 * The whole amount falls on the tab and nothing is left to pay. The amount is given by hand and
 * isn't compared with the price that create reckons.
 */
const paidByTab = (amount: number): Partial<Booking> => ({
  paid: true,
  payWithCompanyTab: true,
  reductions: { credits: 0, creditsInEuro: 0, isPerso: false, tab: amount, leftToPay: 0, hasBeenConsumed: true },
});

/**
 * An entry's place in this list is part of its booking ids, so one put in the middle changes the
 * ids of those after it. An entry gives bookings in each condo that has the resource and to which
 * both the booker and the person it is for belong; elsewhere it gives none.
 */
const examples: Example[] = [
  { resource: 'Desk 12', by: 'occupant', day: 0, en: '' },
  { resource: 'Desk 21', by: 'colleague', day: 0, en: '', more: { occupation: { confirmed: false } } },
  { resource: 'Desk 22', by: 'coordinator', day: 0, en: '', more: { occupation: { confirmed: false } } },
  {
    resource: 'Barge',
    by: 'occupant',
    with: ['amir.haddad', 'chidi.eze'],
    guests: [{ email: 'ada@example.com', firstname: 'Ada', lastname: 'Brook' }],
    day: 3,
    hours: [10, 11.5],
    en: 'What we learned this month',
  },
  {
    resource: 'Barge',
    by: 'manager',
    for: 'colleague',
    with: ['occupant'],
    day: 5,
    hours: [9, 9.5],
    weeks: 6,
    en: 'Weekly round',
  },
  { resource: 'Barge', by: 'occupant', day: -6, hours: [14, 16], en: 'Plans for the spring' },
  {
    resource: 'Barge',
    by: 'occupant',
    day: 4,
    hours: [16, 17],
    en: 'Choosing the new chairs',
    more: { status: 'cancelled' },
  },
  {
    resource: 'Turbine hall',
    by: 'occupant',
    day: 8,
    hours: [18, 22],
    en: 'Reading by candlelight',
    more: { status: 'pending' },
  },
  {
    resource: 'Turbine hall',
    by: 'occupant',
    day: 2,
    hours: [9, 12.5],
    en: 'Drum workshop',
    more: { status: 'rejected', rejectionMessage: 'Too loud for a morning. The evening would do.' },
  },
  {
    resource: 'Lighthouse',
    by: 'coordinator',
    with: ['li.wei', 'priya.raman'],
    guests: [
      { email: 'jonas@example.com', firstname: 'Jonas', lastname: 'Weir' },
      { email: 'mina@example.com', firstname: 'Mina', lastname: 'Ferry' },
    ],
    services: { 'Coffee and tea': 8, 'Flip chart': 1 },
    day: 6,
    hours: [13, 16],
    en: 'A day with our clients',
    fr: 'Journée avec nos clients',
    more: {
      ...paidByTab(100),
      veveviD: { devices: [{ _id: idOf('door of the Lighthouse'), name: 'Lighthouse' }] },
      veveviDReservationStatus: { hasError: true, isPending: false },
    },
  },
  {
    resource: 'Lighthouse',
    by: 'occupant',
    day: 7,
    hours: [9, 11],
    en: 'Interviews',
    more: { status: 'pending' },
  },
  { resource: 'Lighthouse', by: 'occupant', day: 12, hours: [9, 11], en: 'Budget round', more: paidByTab(48) },
  { resource: 'Cargo bike', by: 'colleague', day: 1, hours: [20, 32], en: 'Moving a piano stool', more: paidByTab(21) },
  { resource: 'Long bench', by: 'colleague', day: 1, hours: [9, 17], quantity: 2, en: 'Visitors from Oslo' },
  { resource: 'Long bench', by: 'manager', for: 'occupant', day: 2, hours: [12, 14], en: 'Lunch with new neighbours' },
  {
    resource: 'Barge',
    by: 'traveller',
    day: 2,
    hours: [14, 15],
    en: 'Notes from the road',
    fr: 'Retour de voyage',
  },
  { resource: 'Barge', by: 'student', day: 2, hours: [15, 17], en: 'Statistics, chapter 4' },
  ...['occupant', 'coordinator', 'traveller'].map((by, place) => ({
    resource: 'Lighthouse',
    by,
    day: -16 - 7 * place,
    hours: [14, 16] as [number, number],
    en: 'Interviews, first round',
    fr: 'Entretiens, premier tour',
    more: { paid: true },
  })),
  { resource: 'Barge', by: 'everything', day: 1, hours: [10, 11], en: 'Tea with the locksmith' },
  {
    resource: 'Harbour master’s office',
    by: 'everything',
    day: 0,
    en: 'Sorting the old plans',
    more: { paid: true, participantsCount: 3 },
  },
  {
    resource: 'Lighthouse',
    by: 'everything',
    day: 0,
    soon: 18,
    en: 'Counting the swans',
    more: { paid: true, participantsCount: 5 },
  },
  {
    resource: 'Turbine hall',
    by: 'everything',
    day: 0,
    en: 'Choir practice',
    more: {
      paid: true,
      participantsCount: 14,
      veveviDReservationStatus: { hasError: true, isPending: false },
    },
  },
  {
    resource: 'Turbine hall',
    by: 'everything',
    day: 1,
    hours: [22, 26],
    en: 'A night of short films',
    more: { paid: true, participantsCount: 40 },
  },
];

/**
 * For the neighbours' meetings; their desks have no title.
 */
const titles = [
  { en: 'Coffee with the architects', fr: 'Café avec les architectes' },
  { en: 'Monthly figures', fr: 'Chiffres du mois' },
  { en: 'Quiet work', fr: 'Travail au calme' },
  { en: 'Welcome, new colleagues', fr: 'Bienvenue aux nouveaux' },
  { en: 'Workshop', fr: 'Atelier' },
  { en: 'Call with the suppliers', fr: 'Appel avec les fournisseurs' },
];

/**
 * The least that create can't work out for itself. Whatever else is given replaces its defaults.
 */
type Draft = Pick<Booking, '_id' | 'bookedBy' | 'title'> & Partial<Booking>;

const create = (
  building: Building,
  resource: Resource,
  [start, end]: [start: number, end: number],
  draft: Draft,
): Booking => {
  const { condoId, acceptOutsidePayment, needsValidation, type, vat } = resource;
  const { quantity = 1, extraServices = {}, bookedBy } = draft;
  // Reckoned from the quantity and services of the draft, before the draft is spread over the
  // defaults. A draft that gives its own isFree or paid leaves these prices as they are.
  const priceDetails = priceResource(resource, { start, end }, quantity);
  const isFree = totalOf({ priceDetails, extraServices }) === 0;
  const times = timesOf(start, end, zoneOf(building, condoId));
  // The first contact of the condo where validation is needed, otherwise the booker, as settle
  // does it for bookings that hold at once.
  const validatedBy = needsValidation ? bookingContactsOf(building, condoId)[0] : bookedBy;
  // 30 hours before the start or before now, whichever is earlier, so it is never in the future
  // nor after the start. A booking for next week was made 30 hours ago; one from last week, 30
  // hours before it began.
  const createdAt = new Date(Math.min(times.startUTC, Date.now()) - 30 * hour);
  // The draft comes last and wins. A desk is booked all day beyond 12 hours: 7 to 21 is 14 hours
  // and counts, the 4 hours of an example without hours don't. A pending draft gets no validator
  // and no date of validation, while rejected and cancelled ones do.
  return {
    ...times,
    condoId,
    resourceId: resource._id,
    bookedFor: bookedBy,
    createdAt,
    status: 'validated',
    isAllDay: type === 'workstation' && end - start > 12 * hour,
    isHalfDay: false,
    isRecurring: false,
    quantity,
    participantsCount: 0,
    participants: [],
    externalParticipants: [],
    promoCode: '',
    payWithCompanyTab: false,
    payWithCredits: false,
    payWithPersoCredits: false,
    isDisclosed: true,
    extraServices,
    priceDetails,
    vat,
    currency: building.get(condos, condoId)?.currency ?? '',
    isFree,
    paid: false,
    payOutsidePlatform: acceptOutsidePayment,
    needValidation: needsValidation,
    ...(draft.status !== 'pending' && { validatedBy, validatedAt: createdAt }),
    ...draft,
  };
};

/**
 * Gives the chosen services by their ids, each with its own copy of name, photo and price.
 */
const orderServices = (building: Building, resource: Resource, chosen: Record<string, number>) =>
  Object.fromEntries(
    servicesOf(building, resource).flatMap(({ _id, name, category, photo, vat, priceInclVat: unitPriceInclVat }) => {
      // The examples name services in English, but they are stored under ids, so the id is made
      // again from the name. The text has to match the one the service ids are made from, or the
      // service is silently left out.
      const quantity = Object.entries(chosen).find(
        ([english]) => _id === idOf(`resource service ${english} ${resource.condoId}`),
      )?.[1];
      // With a unit price of 3, a quantity of 8 gives 24. Services that weren't chosen come to 0
      // and are dropped on the next line.
      const price = { vat, unitPriceInclVat, priceInclVat: unitPriceInclVat * (quantity ?? 0) };
      return quantity ? [[_id, { name, category, photo, quantity, ...price }]] : [];
    }),
  );

/** What those who can sign in have booked, to show each state of a booking. */
const planExamples = (building: Building) =>
  examples.flatMap((example, index) => {
    const person = (name: string) => findByAddress(building, `${name}@brightlane.test`);
    // Either can be undefined when no account matches. The filter on condos below then drops the
    // example.
    const [booker, bookedFor] = [person(example.by), person(example.for ?? example.by)];
    return building
      .list(resources)
      .filter(({ _id, condoId }) => _id === resourceId(example.resource, condoId))
      .filter(({ condoId }) => [booker, bookedFor].every((one) => one?.condos.includes(condoId)))
      .flatMap((resource) => {
        const { condoId } = resource;
        const { hours, weeks = 1, services = {}, guests: externalParticipants = [], more } = example;
        // Names without an account are skipped, and so are people who don't belong to this condo.
        const participants = (example.with ?? [])
          .flatMap((name) => person(name) ?? [])
          .filter(({ condos: homes }) => homes.includes(condoId));
        const now = nowIn(building, condoId);
        const day = Date.parse(workdayFrom(example.day));
        // With soon at 18, a clock at 10:08 gives 10:26 and so 10:30. Without it, the start falls
        // back to the last quarter: 10:08 becomes 10:00.
        const begin = example.soon ? roundUp(now + example.soon * minute, 5 * minute) : now - (now % quarter);
        // Hours may be fractions: 10 to 11.5 ends at 11:30. Without hours it lasts 4 hours from
        // begin.
        const [start, end] = hours ? [day + hours[0] * hour, day + hours[1] * hour] : [begin, begin + 4 * hour];
        const bookedBy = booker?._id ?? '';
        const _id = idOf(`booking ${index} ${condoId}`);
        // False for a single date, which adds nothing when spread. The end is the start of the
        // last date: 6 weeks put it 5 times 168 hours, or 35 days, after the first. Only startTime
        // is read from timesOf here, so the end passed to it doesn't matter.
        const series = weeks > 1 && {
          seriesId: idOf(`series ${_id}`),
          isRecurring: true,
          recurringFrequency: 'weekly',
          recurringEnd: timesOf(start + (weeks - 1) * 168 * hour, end).startTime,
        };
        const draft = {
          ...series,
          bookedBy,
          bookedFor: bookedFor?._id ?? '',
          title: wordsFor(building, condoId, { en: example.en, fr: example.fr ?? example.en }),
          quantity: example.quantity ?? 1,
          participants: participants.map(({ _id: id }) => id),
          externalParticipants,
          extraServices: orderServices(building, resource, services),
          ...more,
        };
        // Weeks are added to the local reading, before create applies the zone, so a date at 9:00
        // stays at 9:00 when the clocks change. The first date keeps the plain id, from which the
        // ids of the others and of the series are made.
        return Array.from({ length: weeks }, (_, week) => {
          const moved = week * 168 * hour;
          const range: [number, number] = [start + moved, end + moved];
          return create(building, resource, range, { ...draft, _id: week === 0 ? _id : idOf(`${_id} ${week}`) });
        });
      });
  });

/**
 * By type of resource, in hours of the day. The neighbours book nothing of a type that isn't
 * listed.
 */
const busyHours: Record<string, [from: number, to: number][]> = {
  workstation: [[7, 21]],
  meeting: [
    [8.5, 10],
    [11, 12],
    [13.5, 15],
    [17, 18],
  ],
};

/** What the neighbours have booked: a third of the desks, and a meeting now and then, but nothing after two weeks. */
const planNeighbours = (building: Building, taken: Booking[]) => {
  // 22 days from a week ago to 14 days ahead, without the weekends.
  const days = Array.from({ length: 22 }, (_, index) => dayAfter(today(), index - 7)).filter((day) => !isWeekend(day));
  return building.list(resources).flatMap((resource) => {
    const { condoId, priceList, vaubanAccessPoints, type } = resource;
    // Neighbours leave out resources with a price list or vaubanAccessPoints, so no payment has to
    // be made up for them.
    const hours = priceList.length > 0 || vaubanAccessPoints ? [] : (busyHours[type] ?? []);
    const people = peopleIn(building, condoId).filter((one) => one.role === 'occupant' && !isGuest(one));
    return days.flatMap((day) =>
      hours.flatMap(([from, to], place) => {
        const _id = idOf(`booking ${resource._id} ${day} ${place}`);
        // The draw depends on the id alone, so the same resource, day and slot give the same
        // result each time. It decides whether there is a booking, and then who made it and what
        // it is called.
        const chance = chanceOf(_id);
        if (chance > 0.33) return [];
        // Desks only go to people who are on site that day; meetings can be booked by the others
        // too.
        const isThere = (person: User) => type !== 'workstation' || isOnSite(building, person, condoId, day);
        const bookers = people.filter(isThere);
        // Further digits of the same draw choose the person: 0.21715 gives 217, and with 10 people
        // 217 % 10 is 7, the eighth. With nobody to choose from, the index is NaN and the slot
        // stays empty.
        const booker = bookers[Math.floor(chance * 1000) % bookers.length];
        if (!booker) return [];
        // One digit more than for the person: 0.21715 gives 2171, and 2171 % 6 is 5, the last
        // title.
        const title = titles[Math.floor(chance * 10_000) % titles.length] ?? { en: '', fr: '' };
        const [start, end] = [Date.parse(day) + from * hour, Date.parse(day) + to * hour];
        const hasBegun = start < nowIn(building, condoId);
        // Only desks whose time has begun can be confirmed. Draws from 0.25 to 0.33 stay without
        // it, so that both states are seen.
        const booking = create(building, resource, [start, end], {
          _id,
          bookedBy: booker._id,
          title: type === 'workstation' ? '' : wordsFor(building, condoId, title),
          ...(type === 'workstation' && hasBegun && chance < 0.25 && { occupation: { confirmed: true } }),
        });
        // Bookings that only touch don't collide: one may end at 12:00 where another begins. The
        // status isn't looked at, so a cancelled or rejected example keeps its slot clear as well.
        const isInTheWay = taken.some(
          (one) => one.resourceId === resource._id && one.startUTC < booking.endUTC && one.endUTC > booking.startUTC,
        );
        return isInTheWay ? [] : [booking];
      }),
    );
  });
};

export const planBookings = (building: Building) => {
  // Planned first, as the neighbours have to give way to them.
  const own = planExamples(building);
  return [...own, ...planNeighbours(building, own)];
};
