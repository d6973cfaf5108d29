import { idOf } from '../../building/ids.mts';
import { addView, views } from '../../building/views.mts';
import { answer, type Feature } from '../feature.mts';

const feature: Feature = {
  addView: answer(({ postId }: { postId: string[] }, { building, user }) => {
    for (const id of postId) addView(building, id, user._id);
    return true;
  }),
  createView: answer(({ targetId }: { targetId: string }, { building, user }) => {
    addView(building, targetId, user._id);
    const seen = building.list(views).filter((view) => view.targetId === targetId);
    return {
      _id: idOf(`views ${targetId}`),
      totalViews: seen.reduce((sum, { count }) => sum + count, 0),
      uniqueViews: seen.length,
    };
  }),
};
export default feature;
