/*
 * Notes that the caller has seen something: addView takes several posts at once and just confirms,
 * createView takes one target and answers with its views.
 */
import { addView } from '../../building/views.mts';
import { describeViews } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';

const feature: Feature = {
  addView: answer(({ postId }: { postId: string[] }, { building, user }) => {
    for (const id of postId) addView(building, id, user._id);
    return true;
  }),
  createView: answer(({ targetId }: { targetId: string }, { building, user }) => {
    addView(building, targetId, user._id);
    return describeViews(building, targetId);
  }),
};
export default feature;
