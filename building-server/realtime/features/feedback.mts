/*
 * Stores what people think of things in their building, with one rating per person, container,
 * module and building. The methods for posting go through keep, which overwrites an earlier rating
 * of the same thing; a single post first checks whether that is allowed.
 */
import { type Feedback, feedbacks } from '../../building/feedback.mts';
import { newId } from '../../building/ids.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { flag, list, number, record, text } from '../shapes.mts';

const isRating = record({ feedback: text, condoId: text, rating: number, containerId: text, module: text });
/**
 * The fields left out are filled in by keep and aren't taken from the device.
 */
type Rating = Omit<Feedback, '_id' | 'userId' | 'ratedAt'>;

const find = ({ building, user }: Caller, { containerId, module, condoId }: Rating) =>
  building.find(
    feedbacks,
    (one) =>
      one.userId === user._id && one.containerId === containerId && one.module === module && one.condoId === condoId,
  );

const keep = (caller: Caller, rating: Rating) => {
  const { building, user } = caller;
  // Reusing the id of an earlier rating replaces it; a new id would leave two for the same thing.
  const _id = find(caller, rating)?._id ?? newId();
  return building.put(feedbacks, { ...rating, _id, userId: user._id, ratedAt: Date.now() });
};

const feature: Feature = {
  methods: {
    'get-feedback': method([text, flag, text], ({ building, user }, condoId, _isOwn, module) =>
      building
        .list(feedbacks)
        .filter((one) => one.userId === user._id && one.condoId === condoId && one.module === module),
    ),
    // A question that was skipped may be answered later, and a laundry room is rated again; any other rating stays.
    'post-feedback': method([isRating], (caller, rating) => {
      const known = find(caller, rating);
      // A stored rating of 0 doesn't block a new one. The error carries the rating that stays.
      if (known && known.rating > 0 && rating.module !== 'laundryRoom') throw new ServerError(403, known);
      return keep(caller, rating);
    }),
    // Machines are rated again from time to time.
    'post-feedback-array': method([list(isRating)], (caller, ratings) => ratings.map((rating) => keep(caller, rating))),
  },
};
export default feature;
