import { type SeatArea, seatAreas, seatChoiceId, seatChoices } from '../../building/attendances.mts';
import { type Caller, refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';

const describe = ({ _id, condoId, label, capacity }: SeatArea) => ({
  _id,
  condoId,
  capacity,
  space: { _id, label },
});

const areasIn = ({ building }: Caller, condoId: string) =>
  building.list(seatAreas).filter((area) => area.condoId === condoId);

/** The chosen one, at first the building's first. */
const findOwn = (caller: Caller, condoId: string) => {
  const choice = caller.building.get(seatChoices, seatChoiceId(caller.user._id, condoId));
  const areas = areasIn(caller, condoId);
  return areas.find(({ _id }) => _id === choice?.areaId) ?? areas[0];
};

const feature: Feature = {
  getUserAttendanceConfigCapacity: answer(({ condoId }: { condoId: string }, caller) => {
    const own = findOwn(caller, condoId);
    return own && describe(own);
  }),
  getUserAttendanceConfigCapacities: answer(({ condoIds }: { condoIds: string[] }, caller) =>
    condoIds.flatMap((condoId) => findOwn(caller, condoId) ?? []).map(describe),
  ),
  getUserAttendanceConfigCapacitiesOption: answer(({ condoId }: { condoId: string }, caller) =>
    areasIn(caller, condoId).map(describe),
  ),
  getMySpaceCapacity: answer(({ condoId }: { condoId: string }, caller) => findOwn(caller, condoId)?.capacity),
  setUserAttendanceConfigCapacity: answer(
    ({ condoId, capacityId }: { condoId: string; capacityId: string }, { building, user }) => {
      const area = building.get(seatAreas, capacityId);
      if (area?.condoId !== condoId) throw refusal('BAD_REQUEST', 'No such place');
      building.put(seatChoices, { _id: seatChoiceId(user._id, condoId), areaId: capacityId });
      return describe(area);
    },
  ),
};
export default feature;
