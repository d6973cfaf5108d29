import type { Operator } from '../../../src/screens/Restaurants/operators.ts';
import { type Building, once, type Row, table } from '../building.mts';
import { condosWith, todayIn } from '../condos.mts';
import { dayAfter } from '../days.mts';
import { wordsFor } from '../examples.mts';
import { idOf } from '../ids.mts';
import type { Picture } from '../pictures.mts';
import { type Allergen, type Course, courses } from './restaurantDishes.mts';
import { restaurantModules, restaurantOperators } from './restaurantOperators.mts';

type Queue = 'UNKNOWN' | 'SLOW' | 'FLUID' | 'SATURATED';

export interface Restaurant extends Row {
  condoId: string;
  operator: Operator;
  /** The operator's number: two operators may have the same. */
  restaurantId: number;
  name: string;
  picture?: Picture;
  /** On its building's clock, such as 11.5. */
  opens: number;
  closes: number;
  /** Takes orders for click and collect. */
  takesOrders: boolean;
  /** Only a counter, whose dishes nobody writes down, has no menu. */
  hasMenu: boolean;
  queue?: Queue;
}

interface Example extends Pick<Restaurant, 'opens' | 'closes' | 'picture' | 'queue'> {
  en: string;
  fr: string;
  takesOrders?: true;
  hasNoMenu?: true;
}

const examples: Example[] = [
  {
    en: 'The Refectory',
    fr: 'Le Réfectoire',
    picture: 'canteen',
    opens: 11.5,
    closes: 14.5,
    takesOrders: true,
    queue: 'FLUID',
  },
  { en: 'The Roof Terrace', fr: 'La Terrasse', picture: 'terrace', opens: 12, closes: 15, queue: 'SATURATED' },
  { en: 'The Coffee Bar', fr: 'Le Café du hall', opens: 8, closes: 18, hasNoMenu: true, queue: 'UNKNOWN' },
];

export const restaurants = table<Restaurant>((building) =>
  restaurantOperators.flatMap((operator) =>
    condosWith(building, restaurantModules[operator]).flatMap((condoId) =>
      examples.map(({ en, fr, takesOrders = false, hasNoMenu, ...example }, place) => ({
        ...example,
        _id: idOf(`restaurant ${operator} ${condoId} ${place}`),
        condoId,
        operator,
        restaurantId: 101 + place,
        name: wordsFor(building, condoId, { en, fr }),
        takesOrders,
        hasMenu: !hasNoMenu,
      })),
    ),
  ),
);

/** What somebody has told an operator not to stand. */
export const restaurantAllergies = table<Row & { userId: string; operator: Operator; allergens: Allergen[] }>(() =>
  restaurantOperators.map((operator) => {
    const userId = idOf('everything@brightlane.test');
    return { _id: `${userId} ${operator}`, userId, operator, allergens: ['nuts'] };
  }),
);

const nextQueue: Record<Queue, Queue> = {
  UNKNOWN: 'UNKNOWN',
  FLUID: 'SLOW',
  SLOW: 'SATURATED',
  SATURATED: 'FLUID',
};

/** In milliseconds: long enough to read a list, short enough to see it change. */
const queueStep = 10_000;

/** From the first visitor on, people come to the counters and go. */
export const startQueues = once((building: Building) => {
  const step = () => {
    for (const { _id, queue } of building.list(restaurants)) {
      if (queue && queue !== 'UNKNOWN') building.update(restaurants, _id, { queue: nextQueue[queue] });
    }
  };
  setInterval(step, queueStep).unref();
});

/** How many days the kitchens plan ahead, today included. */
const plannedDays = 6;

export const plannedFrom = (today: string) => Array.from({ length: plannedDays }, (_, days) => dayAfter(today, days));

/** What is cooked on a day: each dish comes back after some days. */
export const cookedOn = (day: string): Course[] =>
  courses.map((course) => {
    const first = Date.parse(day) / 86_400_000;
    const dishes = Array.from(
      { length: course.choices },
      (_, place) => course.dishes[(first + place) % course.dishes.length],
    );
    return { ...course, dishes: dishes.filter((dish) => dish !== undefined) };
  });

interface Meal extends Row {
  accountId: string;
  restaurantId: string;
  day: string;
  number: number;
  dishes: string[];
}
const meals = table<Meal>();

/** What somebody has ordered for today, the latest first. */
export const listMeals = (building: Building, account: Row, restaurant: Restaurant) =>
  building
    .list(meals)
    .filter(
      ({ accountId, restaurantId, day }) =>
        accountId === account._id && restaurantId === restaurant._id && day === todayIn(building, restaurant.condoId),
    )
    .reverse();

/** Each form orders once, however often it is sent. */
export const orderMeal = (
  building: Building,
  account: Row,
  { _id, condoId }: Restaurant,
  formId: string,
  dishes: string[],
) => {
  if (building.get(meals, formId)) return;
  building.put(meals, {
    _id: formId,
    accountId: account._id,
    restaurantId: _id,
    day: todayIn(building, condoId),
    number: building.list(meals).length + 1,
    dishes,
  });
};
