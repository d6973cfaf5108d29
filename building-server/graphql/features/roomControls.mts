import type { ScSpaceQueryInput } from '../../../src/graphql/generated/schema.ts';
import { toPlain } from '../../building/people.mts';
import { type ControlledRoom, type ControlPoint, controlledRooms, controlPoints } from '../../building/rooms.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

const describeRoom = ({ _id, label }: ControlledRoom) => ({ _id, label, hasTargetedDevice: true });

const describePoint = ({ _id, type, value }: ControlPoint, { isStibil }: ControlledRoom) => ({
  id: _id,
  name: type,
  type,
  value,
  isWritable: true,
  isStibil,
});

const findRoom = (caller: Caller, condoId: string, roomId: string | undefined) =>
  findIn(caller, controlledRooms, condoId, roomId, 'room');

interface Setting {
  condoId: string;
  measurementId: string;
  [value: string]: unknown;
}

/** Sets one point, by a value or by the code of a remote control. */
const set = (read: (setting: Setting) => unknown) =>
  answerWith('schneiderApi.see', (setting: Setting, caller) => {
    const point = caller.building.get(controlPoints, setting.measurementId);
    const room = findRoom(caller, setting.condoId, point?.roomId);
    const value = setting.stibilMode ?? read(setting);
    if (!point || value === undefined || value === null) throw refusal('BAD_REQUEST', 'Nothing to set');
    return describePoint(caller.building.put(controlPoints, { ...point, value: `${value}` }), room);
  });
const setMode = set(({ mode }) => mode && (mode === 'on' ? 1 : 0));

interface Rooms {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy: ScSpaceQueryInput;
}

const feature: Feature = {
  getScSubBuildings: answerWith('schneiderApi.see', () => [
    { _id: 'east', label: 'East wing', hasTargetedDevice: true },
  ]),
  getScFloors: answerWith('schneiderApi.see', () => [{ _id: 'first', label: 'First floor', hasTargetedDevice: true }]),
  scSpaceList: answerWith('schneiderApi.see', ({ condoId, searchBy, ...page }: Rooms, { building }) => {
    const text = toPlain(searchBy.text ?? '');
    const found = building
      .list(controlledRooms)
      .filter((room) => room.condoId === condoId && toPlain(room.label).includes(text));
    return pageOf(['rooms', condoId, searchBy], found.map(describeRoom), page);
  }),
  getScSpaceMeasuredDevices: answerWith(
    'schneiderApi.see',
    ({ condoId, spaceId }: { condoId: string; spaceId: string }, caller) => {
      const room = findRoom(caller, condoId, spaceId);
      const points = caller.building.list(controlPoints).filter(({ roomId }) => roomId === spaceId);
      return [...new Set(points.map(({ device }) => device))].map((device) => ({
        id: `${device} ${spaceId}`,
        ontologyType: device,
        name: device,
        measurements: points.filter((point) => point.device === device).map((point) => describePoint(point, room)),
      }));
    },
  ),
  getScAcConfig: answerWith('schneiderApi.see', () => ({ range: [17, 26], offset: 21 })),
  setScLightMode: setMode,
  setScLightOffset: set(({ lightOffset }) => lightOffset),
  setScAcOffset: set(({ acOffset }) => acOffset),
  setScBlindOffset: set(({ blindOffset }) => blindOffset),
  setScBlindAngle: set(({ blindAngle }) => blindAngle),
  setScFanMode: setMode,
};
export default feature;
