import { type Feedback, feedbacks } from '../../building/feedback.mts';
import { newId } from '../../building/ids.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { flag, list, number, record, text } from '../shapes.mts';

const isRating = record({ feedback: text, condoId: text, rating: number, containerId: text, module: text });
type Rating = Omit<Feedback, '_id' | 'userId' | 'ratedAt'>;

/** A question that was skipped may be answered later; a rating stays. */
const keep = ({ building, user }: Caller, given: Rating) => {
  const known = building.find(
    feedbacks,
    ({ userId, containerId, module }) =>
      userId === user._id && containerId === given.containerId && module === given.module,
  );
  if (known && known.rating > 0) throw new ServerError(403, known);
  return building.put(feedbacks, { ...given, _id: known?._id ?? newId(), userId: user._id, ratedAt: Date.now() });
};

const feature: Feature = {
  methods: {
    'get-feedback': method([text, flag, text], ({ building, user }, condoId, _isOwn, module) =>
      building
        .list(feedbacks)
        .filter((one) => one.userId === user._id && one.condoId === condoId && one.module === module),
    ),
    'post-feedback': method([isRating], keep),
    'post-feedback-array': method([list(isRating)], (caller, ratings) => ratings.map((rating) => keep(caller, rating))),
  },
};
export default feature;
