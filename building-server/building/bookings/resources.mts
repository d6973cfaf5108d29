import { type Attachment, attach } from '../attachments.mts';
import { type Building, type Row, table } from '../building.mts';
import { condos, condosWith } from '../condos.mts';
import { workdayFrom } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { idOf } from '../ids.mts';
import { pictureFile } from '../pictures.mts';
import { codeOf } from '../places.mts';
import { type ResourceExample, type ResourceRules, resourceExamples, serviceExamples } from './resourceExamples.mts';

/** Something that can be booked. */
export interface Resource extends Row, ResourceRules {
  condoId: string;
  name: string;
  description: string;
  note: string;
  tags: string[];
  photos: Attachment[];
  /** What the building's clock reads when it is closed for once, as `readClock` gives it. */
  closedHours: { start: number; end: number }[];
  /** User ids; without any, those validate who answer for the building's bookings. */
  validators: string[];
  /** On a sign beside it, as a code that phones read. */
  code: string;
}

const usual: Omit<ResourceRules, 'type'> = {
  floor: 0,
  surfaceArea: 0,
  seatsPlaces: 0,
  standingPlaces: 0,
  quantity: 1,
  includedServices: [],
  openHours: [],
  priceList: [],
  vat: 0,
  acceptCreditCard: false,
  acceptCredits: false,
  canBeAddedToCompanyTab: false,
  acceptOutsidePayment: false,
  onQuotation: false,
  needsValidation: false,
  recurringPeriod: [],
  allowWholeDayBook: false,
  allowPassedWholeDayBook: false,
  allowPassedHalfDayBook: false,
  preparationTime: 0,
  blockedHoursFromNow: 0,
  durationMin: 30,
  allowMessage: false,
  allowGenerateTeamsLink: false,
  allowQrCodeCheckIn: false,
  yearlyClosedHours: [],
};

const hour = 3_600_000;

const planClosure = ({ closure }: ResourceExample) => {
  if (!closure) return [];
  const day = Date.parse(workdayFrom(closure.day));
  return [{ start: day + closure.hours[0] * hour, end: day + closure.hours[1] * hour }];
};

/** A residence has rooms to study in, and nothing else; only buildings with floor plans have every kind. */
const examplesOf = (building: Building, condoId: string) => {
  const { type, floors = {} } = building.get(condos, condoId) ?? {};
  const hasPlans = Object.keys(floors).length > 0;
  const isOffered = (example: ResourceExample) =>
    type === 'etudiante' ? example.type === 'meeting' && !example.isSpecial : hasPlans || !example.isSpecial;
  return resourceExamples.filter(isOffered).map((example) => ({ example, hasPlans }));
};

export const resourceId = (name: string, condoId: string) => idOf(`resource ${name} ${condoId}`);

export const resources = table<Resource>((building) =>
  condosWith(building, 'reservations').flatMap((condoId, place) =>
    examplesOf(building, condoId).map(({ example, hasPlans }, index) => {
      const { pictures = [], closure, isSpecial, services, en, fr = en, mapLocation, saltoKSLocks, ...rules } = example;
      const { name, description = '', note = '', tags = [] } = wordsFor(building, condoId, { en, fr });
      return {
        ...usual,
        ...rules,
        _id: resourceId(en.name, condoId),
        condoId,
        name,
        description,
        note,
        tags,
        photos: pictures.map((picture) => attach('reservation', pictureFile(picture))),
        closedHours: planClosure(example),
        validators: [],
        mapLocation: hasPlans ? mapLocation : undefined,
        saltoKSLocks: condosWith(building, 'saltoKS').includes(condoId) ? saltoKSLocks : undefined,
        code: codeOf(building, 'R', place, index),
      };
    }),
  ),
);

/** Something that can be ordered with a booking. */
interface ResourceService extends Row {
  resourceIds: string[];
  name: string;
  description: string;
  category: string;
  /** Cents for one. */
  priceInclVat: number;
  priceExclVat: number;
  vat: number;
  photo?: Attachment;
  /** In stock, unless there is no limit. */
  quantity: number;
  unlimited: boolean;
}

const resourceServices = table<ResourceService>((building) =>
  condosWith(building, 'reservations').flatMap((condoId) =>
    serviceExamples.map(({ en, fr, price, vat, picture, quantity = 0, ...service }) => ({
      ...service,
      ...wordsFor(building, condoId, { en, fr }),
      _id: idOf(`resource service ${en.name} ${condoId}`),
      resourceIds: examplesOf(building, condoId)
        .filter(({ example }) => example.services?.includes(en.name))
        .map(({ example }) => resourceId(example.en.name, condoId)),
      vat,
      quantity,
      priceInclVat: price,
      priceExclVat: Math.round(price / (1 + vat / 100)),
      photo: picture && attach('reservation', pictureFile(picture)),
    })),
  ),
);

export const servicesOf = (building: Building, { _id }: Resource) =>
  building.list(resourceServices).filter(({ resourceIds }) => resourceIds.includes(_id));

/** What somebody has starred. */
export const favouriteResources = table<Row>();
export const favouriteResourceId = (userId: string, resourceId: string) => `${userId} ${resourceId}`;

/** Tells whether a place is taken. */
interface Sensor extends Row {
  condoId: string;
  /** Whose it is; a building has those of one provider. */
  provider: string;
  name: string;
  floor: number;
  occupied: boolean;
}

const providers = ['wxSolutions', 'zebre', 'ubigreen'];

export const sensors = table<Sensor>((building) =>
  condosWith(building, 'reservations').flatMap((condoId, place) =>
    ['Booth 1', 'Booth 2', 'Sofa corner'].map((name, index) => ({
      _id: idOf(`sensor ${name} ${condoId}`),
      condoId,
      provider: providers[place % providers.length] ?? '',
      name,
      floor: 1,
      occupied: index === 0,
    })),
  ),
);
