import { newestFirst } from '../../building/days.mts';
import { peopleIn } from '../../building/people.mts';
import { checkCondo } from '../../building/rights.mts';
import { joinActivity, listActivity } from '../activity.mts';
import { describePerson } from '../describePerson.mts';
import { type Feature, method } from '../feature.mts';
import { condosOf, pagedPublications } from '../pagedLists.mts';
import { anything, text } from '../shapes.mts';

const dayLength = 86_400_000;

/** When the week of a date begins: on Monday. */
const startOfWeek = (date: Date) => {
  const day = Math.floor(date.getTime() / dayLength);
  return (day - ((day + 3) % 7)) * dayLength;
};

/** Dates come as such, in milliseconds, or as a text out of a notification. */
const readDate = (value: unknown) => {
  const date = value instanceof Date ? value : new Date(Number(value) || String(value));
  return Number.isNaN(date.getTime()) ? new Date() : date;
};

// Whoever reads the feed is welcomed where their own time in the building begins.
joinActivity({
  module: 'users',
  find: ({ user }) => [user],
  describe: () => ({}),
});

const feature: Feature = {
  publications: pagedPublications({
    feed: { list: (caller, value) => listActivity(caller, condosOf(caller, value)) },
  }),
  methods: {
    'get-weekly-users-joined': method([text, anything], (caller, condoId, date) => {
      checkCondo(caller, condoId);
      const start = startOfWeek(readDate(date));
      return peopleIn(caller.building, condoId)
        .filter(({ createdAt }) => startOfWeek(createdAt) === start)
        .sort(newestFirst)
        .map((person) => ({ ...describePerson(caller, person), userJoinedDate: person.createdAt }));
    }),
  },
};
export default feature;
