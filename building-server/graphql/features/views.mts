import { idOf } from '../../building/ids.mts';
import { viewId, views } from '../../building/views.mts';
import type { Caller } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

const addView = ({ building, user }: Caller, targetId: string) => {
  const _id = viewId(targetId, user._id);
  const count = (building.get(views, _id)?.count ?? 0) + 1;
  building.put(views, { _id, targetId, userId: user._id, count, lastView: new Date() });
};

const feature: Feature = {
  addView: answer(({ postId }: { postId: string[] }, caller) => {
    for (const id of postId) addView(caller, id);
    return true;
  }),
  createView: answer(({ targetId }: { targetId: string }, caller) => {
    addView(caller, targetId);
    const seen = caller.building.list(views).filter((view) => view.targetId === targetId);
    return {
      _id: idOf(`views ${targetId}`),
      totalViews: seen.reduce((sum, { count }) => sum + count, 0),
      uniqueViews: seen.length,
    };
  }),
};
export default feature;
