/*
 * Tells which seat area a person has in a building, which ones there are to choose from, and
 * stores the choice. The queries for one's own area all go through findArea with the caller's id.
 * The query for several buildings leaves out those that have no area to describe, so its answer
 * can be shorter than the list asked for.
 */
import { areasIn, chooseArea, findArea } from '../../building/seatAreas.mts';
import { refusal } from '../caller.mts';
import { describeArea } from '../describeAttendance.mts';
import { answer, answerWith, type Feature } from '../feature.mts';

interface Place {
  condoId: string;
}

const feature: Feature = {
  getUserAttendanceConfigCapacity: answerWith('attendance.see', ({ condoId }: Place, { building, user }) =>
    describeArea(findArea(building, user._id, condoId)),
  ),
  getUserAttendanceConfigCapacities: answer(({ condoIds }: { condoIds: string[] }, { building, user }) =>
    condoIds.flatMap((condoId) => describeArea(findArea(building, user._id, condoId)) ?? []),
  ),
  getUserAttendanceConfigCapacitiesOption: answerWith('attendance.see', ({ condoId }: Place, { building }) =>
    areasIn(building, condoId).map(describeArea),
  ),
  getMySpaceCapacity: answerWith(
    'attendance.see',
    ({ condoId }: Place, { building, user }) => findArea(building, user._id, condoId)?.capacity,
  ),
  setUserAttendanceConfigCapacity: answerWith(
    'attendance.see',
    ({ condoId, capacityId }: Place & { capacityId: string }, { building, user }) => {
      // Searching only this building's areas refuses an id that belongs to another one.
      const area = areasIn(building, condoId).find(({ _id }) => _id === capacityId);
      if (!area) throw refusal('BAD_REQUEST', 'No such place');
      chooseArea(building, user._id, area);
      return describeArea(area);
    },
  ),
};
export default feature;
