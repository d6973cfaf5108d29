import type { OfferedMeans } from '~/core/money';
import { t } from '~/translations';
import type { Resource, ResourceDetails } from '../resourceTypes';

/** How long a booking is searched for when the user names no end, in minutes. */
export const DEFAULT_DURATION = 60;

/** What a company credit and one of the user's own are worth in a building, in units of its currency. */
export interface CreditsEuroValue {
  pro: number | null;
  perso: number | null;
}

type Priced = Pick<Resource, 'acceptOutsidePayment' | 'acceptCreditCard' | 'canBeAddedToCompanyTab'>;

/** What a resource can be paid with, as `parseResourcePricePeriod` takes it. */
export const getPaymentData = ({ pro, perso }: CreditsEuroValue, resource: Priced) => ({
  euroValue: Math.max(pro ?? 0, perso ?? 0) || null,
  paymentMethods: {
    outside: Boolean(resource.acceptOutsidePayment),
    card: Boolean(resource.acceptCreditCard),
    tab: Boolean(resource.canBeAddedToCompanyTab),
    proCredit: Boolean(pro),
    persoCredit: Boolean(perso),
  } satisfies OfferedMeans,
});

const roomTypes = ['meeting', 'coworking', 'office', 'auditorium'];

/** Whether its places, to sit and to stand, tell how large it is. */
export const isRoom = (type?: string | null) => roomTypes.includes(type ?? '');

/** Of something that comes with a resource, in the user's language. */
export const getIncludedServiceName = (service: string) => t(`RESERVATION__SVC_${service.toUpperCase()}`);

const pictures: Partial<Record<string, string>> = {
  meeting: 'resource0',
  office: 'resource1',
  auditorium: 'resource2',
  coworking: 'resource3',
};

/** The picture for a resource that has no photo. */
export const checkResourceImageIsCustomized = (type?: (Resource | ResourceDetails)['type']) =>
  pictures[type ?? ''] ?? 'noImage';
