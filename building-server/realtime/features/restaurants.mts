/*
 * Publishes the restaurants of a building for one operator at a time, and answers questions about
 * allergens, allergies and ordering. Stored restaurants and dishes are turned into the records
 * that the app reads, whose form depends on the operator in places: hours, pictures and allergen
 * ids. The list publication sends the plain records and the single one adds the menus. Both check
 * the caller's right to eat with that operator before they read anything.
 */
import type { DishRecord, RestaurantRecord } from '../../../src/screens/Restaurants/restaurantRecords.ts';
import type { Building } from '../../building/building.mts';
import { todayIn, zoneOf } from '../../building/condos.mts';
import { atHour, writeHour } from '../../building/days.mts';
import { wordsFor } from '../../building/examples.mts';
import { addressOfFile } from '../../building/files.mts';
import { pictureFile } from '../../building/pictures.mts';
import { openPage } from '../../building/restaurants/restaurantAccounts.mts';
import { type Dish, describeLabel, idOfAllergen, listAllergens } from '../../building/restaurants/restaurantDishes.mts';
import { restaurantOperators, rightToEat } from '../../building/restaurants/restaurantOperators.mts';
import {
  cookedOn,
  plannedFrom,
  type Restaurant,
  restaurantAllergies,
  restaurants,
  startQueues,
} from '../../building/restaurants/restaurants.mts';
import { checkRight } from '../../building/rights.mts';
import { type Feature, publication } from '../feature.mts';
import { restaurantMethod } from '../restaurantMethod.mts';
import { ServerError } from '../serverError.mts';
import { number, oneOf, text } from '../shapes.mts';

type Operator = Restaurant['operator'];

/** Some operators name their allergens, the others give them letters. */
const namingOf = (operator: Operator) => (operator === 'serenest' || operator === 'timecheffull' ? 'letter' : 'name');

/** Each operator tells its hours in a way of its own. */
const describeHours = (building: Building, { operator, condoId, opens, closes }: Restaurant) => {
  // The day is the building's own, which can differ from the server's near midnight.
  const today = todayIn(building, condoId);
  const [openHour, closeHour] = [`${writeHour(opens)}:00`, `${writeHour(closes)}:00`];
  // These are local times with the date in front and no time zone, unlike the moments made at the
  // end for the remaining operators.
  if (operator === 'exalt') return { openHour: `${today}T${openHour}`, closeHour: `${today}T${closeHour}` };
  // Seven equal days, each with a list of one opening span, since a restaurant here has the same
  // hours all week.
  if (operator === 'timecheffull') return { hoursList: Array.from({ length: 7 }, () => [{ openHour, closeHour }]) };
  const timeZone = zoneOf(building, condoId);
  return { openHour: atHour(today, opens, timeZone), closeHour: atHour(today, closes, timeZone) };
};

/**
 * Makes the record that both publications send. They must give a restaurant the same _id, as both
 * put it in the 'rie' collection, where the menus of one join the fields of the other.
 */
const describe = (building: Building, restaurant: Restaurant): RestaurantRecord & { _id: string } => {
  const { _id, condoId, operator, restaurantId, name, picture, takesOrders, queue } = restaurant;
  // A restaurant without a picture keeps undefined here, and so has no image. With one, exalt gets
  // the bare file id and the others a full address.
  const pictureId = picture && pictureFile(picture)._id;
  return {
    _id,
    condoId,
    typeRIE: operator,
    restaurantId,
    name,
    image: pictureId && (operator === 'exalt' ? pictureId : addressOfFile(building, 'rie', pictureId)),
    queue: queue && { value: queue },
    type: takesOrders ? 'RR' : 'RS',
    ...describeHours(building, restaurant),
  };
};

/**
 * The order is that of the numbers in a dish's nutrition, which are matched by place. Moving a
 * name would put it beside the wrong value.
 */
const nutritionNames = ['Energie kcal', 'Protéines', 'Matières grasses', 'Glucides', 'Sel'];

/**
 * Words and decimals follow the building's language, but the id is the English name in each of
 * them, so it stays put when the language changes. Two dishes with one English name would share an
 * id. Nutrition of [650, 32.5] reads in French as "650 kcal" and "32,5 g": the first place is
 * energy and the rest are grams. Allergen ids go through namingOf, as in the allergen methods
 * below, so that the app can match a dish with the list and with a person's allergies.
 */
const describeDish = (building: Building, { condoId, operator }: Restaurant, dish: Dish): DishRecord => {
  const say = (words: Dish['names']) => wordsFor(building, condoId, words);
  const { names, price, nutrition = [], allergens, labels = [], picture } = dish;
  return {
    id: names.en,
    libelle: say(names),
    prix: price,
    imageUrl: picture && addressOfFile(building, 'rie', pictureFile(picture)._id),
    allergenes: allergens.map((allergen) => idOfAllergen(allergen, namingOf(operator))),
    valeursNutri: nutrition.map((value, place) => ({
      libelle: nutritionNames[place] ?? '',
      value: `${say({ en: `${value}`, fr: `${value}`.replace('.', ',') })} ${place === 0 ? 'kcal' : 'g'}`,
    })),
    labels: labels.map((label) => describeLabel(building, label, say)),
  };
};

/**
 * Plans start from today in the building's own time zone. A day stays in the list even when the
 * filter leaves it without courses.
 */
const describeMenus = (building: Building, restaurant: Restaurant) =>
  plannedFrom(todayIn(building, restaurant.condoId)).map((date) => ({
    date,
    menu: cookedOn(date)
      // This operator's courses have no names but the application's.
      .filter(({ code }) => restaurant.operator !== 'exalt' || code)
      .map(({ names, code, dishes }) => ({
        libelle: wordsFor(building, restaurant.condoId, names),
        code,
        plats: dishes.map((dish) => describeDish(building, restaurant, dish)),
      })),
  }));

/**
 * Refuses a name that isn't in the list of operators before a handler runs.
 */
const operatorName = oneOf(restaurantOperators);

/**
 * The operator decides both which right is checked and how allergens are written, so the handlers
 * pass it along. Somebody who has stored no allergies gets an empty list and not an error.
 */
const feature: Feature = {
  publications: {
    'RIE-get-restaurants': publication([operatorName, text], (caller, operator, condoId) => {
      checkRight(caller, condoId, rightToEat(operator));
      const { building } = caller;
      startQueues(building);
      const found = building.list(restaurants).filter((one) => one.operator === operator && one.condoId === condoId);
      return { rie: found.map((restaurant) => describe(building, restaurant)) };
    }),
    'RIE-get-restaurant': publication([operatorName, text, number], (caller, operator, condoId, restaurantId) => {
      checkRight(caller, condoId, rightToEat(operator));
      const { building } = caller;
      // A restaurantId can occur with several operators, so operator and building have to match as
      // well.
      const found = building.find(
        restaurants,
        (one) => one.operator === operator && one.condoId === condoId && one.restaurantId === restaurantId,
      );
      if (!found) throw new ServerError(404, 'No such restaurant');
      // Undefined, and not an empty list, marks a restaurant that shows no menu.
      const menus = found.hasMenu ? describeMenus(building, found) : undefined;
      return { rie: [{ ...describe(building, found), menus }] };
    }),
  },
  methods: {
    'RIE-get-allergens': restaurantMethod([], ({ operator }) => listAllergens(namingOf(operator))),
    'RIE-get-user-allergies': restaurantMethod([], ({ building, user, operator }) =>
      (building.get(restaurantAllergies, `${user._id} ${operator}`)?.allergens ?? []).map((allergen) => ({
        label: idOfAllergen(allergen, namingOf(operator)),
      })),
    ),
    'RIE-get-click-connect-link': restaurantMethod([number], (eater, restaurantId) => {
      // The token is made out for ordering, as others are for logging in or topping up.
      const token = openPage(eater, eater, 'order');
      return `${eater.building.addressOf('partners')}/restaurants/${restaurantId}/order?token=${token}`;
    }),
  },
};
export default feature;
