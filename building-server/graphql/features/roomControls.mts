/*
 * Shows the spaces of a building that have controllable devices and sends commands to these. The
 * queries go from wings and floors to spaces, then to the devices of a space and their
 * measurements. A command names a measurement and a value; set makes its handler, which passes the
 * value with its allowed range to setMeasurement and answers with the measurement as it then is.
 * Both paths use describe, so a measurement looks the same when read and when set.
 */
import type { ScSpaceQueryInput } from '../../../src/graphql/generated/schema.ts';
import {
  airSettings,
  type ComfortDevice,
  type Command,
  comfortSpaces,
  devicesIn,
  isTargeted,
  listComfortPlaces,
  type Measurement,
  measurements,
  setMeasurement,
} from '../../building/comfortSpaces.mts';
import { toPlain } from '../../building/people.mts';
import { findIn } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

/** When the system learnt of the spaces. */
const createdAt = '2025-01-06T08:00:00.000Z';

/**
 * Types that aren't listed here have no unit in the answer.
 */
const units: Record<string, string> = { ac_temp_setpoint: '°C', co2: 'ppm' };

/**
 * The type serves as the name too. All but co2 count as writable, and whether codes are taken is a
 * trait of the device, not of the measurement.
 */
const describe = ({ _id, type, value }: Measurement, { takesCodes = false }: ComfortDevice) => ({
  id: _id,
  name: type,
  type,
  unit: units[type],
  value,
  isWritable: type !== 'co2',
  isStibil: takesCodes,
});

/**
 * Each command sends its value under a name of its own, such as lightOffset or blindAngle; the
 * index signature lets one handler take them all.
 */
interface Setting {
  condoId: string;
  measurementId: string;
  stibilMode?: string | null;
  [value: string]: unknown;
}

/**
 * Makes the handler of one command. The type and range are fixed when the module loads, and read
 * picks the value from each request.
 */
const set = (type: string, range: Command['range'], read: (setting: Setting) => unknown) =>
  answerWith('schneiderApi.see', (setting: Setting, { building }) => {
    const value = read(setting) as number | null | undefined;
    const command = { type, range, value, code: setting.stibilMode };
    const { measurement, device } = setMeasurement(building, setting.condoId, setting.measurementId, command);
    return describe(measurement, device);
  });
/**
 * The assertion keeps this a pair of numbers; without it the type would be a list of any length.
 */
const percent = [0, 100] as const;
/**
 * 'on' becomes 1 and any other mode 0, but a missing mode stays missing instead of turning into 0,
 * so it isn't taken for "off".
 */
const setMode = (type: string) => set(type, [0, 1], ({ mode }) => mode && (mode === 'on' ? 1 : 0));

interface Spaces {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy: ScSpaceQueryInput;
}

/** The spaces of the building's management system, their devices, and the commands that set these. */
const feature: Feature = {
  getScSubBuildings: answerWith(
    'schneiderApi.see',
    ({ condoId }: { condoId: string }, { building }) => listComfortPlaces(building, condoId).wings,
  ),
  getScFloors: answerWith(
    'schneiderApi.see',
    ({ condoId, subBuildingId }: { condoId: string; subBuildingId?: string | null }, { building }) =>
      listComfortPlaces(building, condoId, subBuildingId).floors,
  ),
  scSpaceList: answerWith('schneiderApi.see', ({ condoId, searchBy, ...page }: Spaces, { building }) => {
    const { subBuildingId, floorId } = searchBy;
    // Text and labels both go through toPlain, so they are compared in the same form.
    const text = toPlain(searchBy.text ?? '');
    // The wing and the floor narrow the result only when given, and both apply if both are.
    const found = building
      .list(comfortSpaces)
      .filter((space) => space.condoId === condoId && toPlain(space.label).includes(text))
      .filter(({ wingId }) => !subBuildingId || wingId === subBuildingId)
      .filter((space) => !floorId || space.floorId === floorId);
    const described = found.map(({ _id, label }) => ({
      _id,
      label,
      sourceSpaceId: `space-${_id}`,
      hasTargetedDevice: isTargeted(building, _id),
      createdAt,
    }));
    return pageOf(['comfort spaces', condoId, searchBy], described, page);
  }),
  getScSpaceMeasuredDevices: answerWith(
    'schneiderApi.see',
    ({ condoId, spaceId }: { condoId: string; spaceId: string }, caller) => {
      const { building } = caller;
      // Only the check matters here, not the result: devicesIn goes by the space alone and knows
      // nothing of the building in the request.
      findIn(caller, comfortSpaces, condoId, spaceId, 'space');
      return devicesIn(building, spaceId).map((device) => ({
        id: device._id,
        ontologyType: device.kind,
        name: device.name,
        measurements: building
          .list(measurements)
          .filter(({ deviceId }) => deviceId === device._id)
          .map((measurement) => describe(measurement, device)),
      }));
    },
  ),
  getScAcConfig: answerWith('schneiderApi.see', () => airSettings),
  setScLightMode: setMode('lighting_command'),
  setScLightOffset: set('lighting_lum_setpoint', percent, ({ lightOffset }) => lightOffset),
  setScAcOffset: set('ac_temp_setpoint', airSettings.range, ({ acOffset }) => acOffset),
  setScBlindOffset: set('blind_position_setpoint', percent, ({ blindOffset }) => blindOffset),
  setScBlindAngle: set('blind_angle_setpoint', percent, ({ blindAngle }) => blindAngle),
  setScFanMode: setMode('fan_command'),
};
export default feature;
