/*
 * Covers joining the gym, what the club shows of itself, its offers, payments and films. Signing
 * up and paying are passed on to the imported gym functions, while the club's texts and opening
 * hours are constants here. A payment begins with a token that goes out both by itself and inside
 * the page's address, and the same token later asks for the payment's status.
 */
import { wordsFor } from '../../building/examples.mts';
import { addressOfFile } from '../../building/files.mts';
import { gymCategoriesIn } from '../../building/gyms/tcgGym.mts';
import {
  askForGymPayment,
  getGymPaymentStatus,
  gymCompanies,
  gymOffersIn,
  joinGym,
} from '../../building/gyms/tcgOffers.mts';
import { pictureFile } from '../../building/pictures.mts';
import type { Feature } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { flag, matching, oneOf, optional, record, text } from '../shapes.mts';
import { tcgMethod } from '../tcgMethod.mts';

/**
 * Needs one character that is not white space, so a field of blanks is refused.
 */
const written = matching(/\S/);
/**
 * The whole form must fit before anybody joins, although the handler passes on just `phone` and
 * `companyId`. A phone number is a 0 and nine more digits, without spaces or a country code.
 */
const signUp = record({
  address: written,
  birthDate: matching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d$/),
  gender: oneOf(['Male', 'Female']),
  phone: matching(/^0\d{9}$/),
  town: written,
  zipcode: matching(/^\d{5}$/),
  companyId: optional(text),
});

const workdays = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday'];
/**
 * Times are 12-hour text with AM or PM, unlike the ISO moments used for classes.
 */
const openingHours = [
  ...workdays.map((day) => ({ day, slot: { start: '07:00:00 AM', end: '10:00:00 PM' } })),
  { day: 'Saturday', slot: { start: '09:00:00 AM', end: '08:00:00 PM' } },
  { day: 'Sunday', slot: { start: '09:00:00 AM', end: '08:00:00 PM' } },
];

/**
 * Both languages need the same keys, because the result of `wordsFor` is spread straight into the
 * answer next to `photos`.
 */
const welcome = {
  en: {
    title: 'A gym between two meetings',
    text: 'Three studios, showers, and towels at the desk. Come as you are: our coaches show you around on your first visit.',
  },
  fr: {
    title: 'Une salle entre deux réunions',
    text: 'Trois studios, des douches et des serviettes à l’accueil. Venez comme vous êtes : nos coachs vous font visiter.',
  },
};

const feature: Feature = {
  methods: {
    'gym.signUp': tcgMethod([signUp], (caller, condoId, { phone, companyId }) =>
      joinGym(caller, condoId, { phone, companyId }),
    ),
    'gym.getClub': tcgMethod([], ({ building }, condoId) => ({
      name: 'Le Ponton',
      location: wordsFor(building, condoId, { en: 'Ground floor, by the water', fr: 'Rez-de-chaussée, côté quai' }),
      picture: addressOfFile(building, 'gym', pictureFile('yoga')._id),
      openingHours,
      companies: gymCompanies,
    })),
    'gym.getClubLabels': tcgMethod([oneOf(['Welcome'])], ({ building }, condoId) => ({
      ...wordsFor(building, condoId, welcome),
      photos: [{ url: addressOfFile(building, 'gym', pictureFile('yoga')._id) }],
    })),
    'gym.getCreditOffers': tcgMethod([], ({ building }, condoId) => gymOffersIn(building, condoId, 'credits')),
    'gym.getSubscriptionOffers': tcgMethod([], ({ building }, condoId) =>
      gymOffersIn(building, condoId, 'subscriptions'),
    ),
    'gym.payment': tcgMethod([text, optional(flag)], (caller, condoId, offerId) => {
      // The shape also accepts a flag after the offer's id, but the handler does not take it, so
      // it has no effect on the payment.
      const token = askForGymPayment(caller, condoId, offerId);
      return { token, url: `${caller.building.addressOf('partners')}/gym/payment?token=${token}` };
    }),
    'gym.paymentConfirmation': tcgMethod([text], (caller, _condoId, token) => ({
      status: getGymPaymentStatus(caller, token),
    })),
    'gym.getVideoByCategory': tcgMethod([text], ({ building }, condoId, categoryId) => {
      // The position in the list decides the number of films: the first category gets five, `0-0`
      // to `0-4`, and the second gets `1-0` alone. From the fourth on, `slice` gives an empty
      // list, so the answer is empty and not an error.
      const place = gymCategoriesIn(building, condoId).findIndex(({ _id }) => _id === categoryId);
      if (place < 0) throw new ServerError(404, 'No such category');
      // The last category has none yet.
      return [5, 1, 0].slice(place, place + 1).flatMap((count) =>
        Array.from({ length: count }, (_, film) => ({
          url: `${building.addressOf('partners')}/gym/films/${place}-${film}`,
        })),
      );
    }),
  },
};
export default feature;
