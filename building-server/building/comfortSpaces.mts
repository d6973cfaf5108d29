import { type Building, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { idOf } from './ids.mts';
import { floors, wingsIn } from './places.mts';
import { Refusal } from './refusal.mts';

// Spaces whose light, air, fans and blinds the building's management system sets.

interface ComfortSpace extends Row {
  condoId: string;
  wingId: string;
  floorId: string;
  label: string;
}

/** What is in a space; it names what each device measures, with the values that are there at first. */
interface DeviceFixture {
  kind: string;
  name: string;
  /** It is set by the codes of a remote control, not by values. */
  takesCodes?: boolean;
  values: Record<string, string | null>;
}

const lamp = { kind: 'lighting', name: 'Lamp', values: { lighting_command: '1', lighting_lum_setpoint: '75' } };
const air = { kind: 'ac', name: 'Air conditioning', values: { ac_temp_setpoint: '21' } };
const fan = { kind: 'fan', name: 'Fan', values: { fan_command: '0' } };
const blind = { kind: 'blind', name: 'Blind', values: { blind_position_setpoint: '40', blind_angle_setpoint: '0' } };

const withoutValues = (device: DeviceFixture): DeviceFixture => ({
  ...device,
  values: Object.fromEntries(Object.keys(device.values).map((type) => [type, null])),
});
const byCode = (device: DeviceFixture, type: string, code: string): DeviceFixture => ({
  ...device,
  takesCodes: true,
  values: { [type]: code },
});

/** What the spaces of a floor have, in their order; the last one has nothing that can be set. */
const equipments: DeviceFixture[][] = [
  [lamp, air, fan, blind],
  [{ ...lamp, name: 'Ceiling lamp' }, { ...lamp, name: 'Standing lamp', values: { lighting_command: '0' } }, blind],
  [
    byCode(lamp, 'lighting_command', 'L_OFF'),
    byCode(air, 'ac_temp_setpoint', 'AC_UP'),
    byCode(fan, 'fan_command', 'AC_AUTO'),
    byCode(blind, 'blind_position_setpoint', 'BS_STOP'),
  ],
  [lamp],
  [lamp, air, fan, blind].map(withoutValues),
  [{ kind: 'air_quality', name: 'Air sensor', values: { co2: '612' } }, fan],
  [],
];

/** The names on a floor; a building has them floor by floor. */
const labels = [
  ['Barge', 'Lighthouse', 'Quiet room', 'Towpath', 'Heron', 'Kingfisher', 'Cloakroom'],
  ['Anchor', 'Beacon', 'Compass', 'Otter', 'Willow', 'Reed bed', 'Post room'],
  ['Harbour', 'Quay', 'Jetty', 'Swan', 'Moorhen', 'Lily pond', 'Archive'],
  ['Boatyard', 'Slipway', 'Ferry', 'Trout', 'Perch', 'Mill race', 'Storeroom'],
  ['Estuary', 'Delta', 'Lagoon', 'Pelican', 'Tern', 'Salt marsh', 'Cleaning room'],
  ['Schooner', 'Ketch', 'Sloop', 'Seal', 'Dolphin', 'Coral reef', 'Server room'],
];

export const comfortSpaceId = (label: string, condoId: string) => idOf(`comfort ${label} ${condoId}`);

const floorsIn = (building: Building, condoId: string) =>
  wingsIn(building, condoId).flatMap((wing) =>
    building
      .list(floors)
      .filter(({ wingId }) => wingId === wing._id)
      .map((floor) => ({ ...floor, wing })),
  );

export const comfortSpaces = table<ComfortSpace>((building) =>
  condosWith(building, 'schneiderApi').flatMap((condoId, place) =>
    floorsIn(building, condoId).flatMap(({ _id: floorId, wingId }, floor) =>
      // Two buildings don't begin alike.
      (labels[(floor + 4 * place) % labels.length] ?? []).map((label) => ({
        _id: comfortSpaceId(label, condoId),
        condoId,
        wingId,
        floorId,
        label,
      })),
    ),
  ),
);

export interface ComfortDevice extends Row, Omit<DeviceFixture, 'values'> {
  spaceId: string;
}

/** One thing that a device measures, or that can be set on it. */
export interface Measurement extends Row {
  deviceId: string;
  type: string;
  value: string | null;
}

const equipmentOf = ({ label }: ComfortSpace) =>
  equipments[labels.find((floor) => floor.includes(label))?.indexOf(label) ?? -1] ?? [];

const deviceId = ({ name }: DeviceFixture, space: ComfortSpace) => idOf(`${name} ${space._id}`);

const comfortDevices = table<ComfortDevice>((building) =>
  building.list(comfortSpaces).flatMap((space) =>
    equipmentOf(space).map(({ values, ...device }) => ({
      ...device,
      _id: deviceId({ values, ...device }, space),
      spaceId: space._id,
    })),
  ),
);

export const measurements = table<Measurement>((building) =>
  building.list(comfortSpaces).flatMap((space) =>
    equipmentOf(space).flatMap((device) =>
      Object.entries(device.values).map(([type, value]) => ({
        _id: idOf(`${type} ${deviceId(device, space)}`),
        deviceId: deviceId(device, space),
        type,
        value,
      })),
    ),
  ),
);

export const devicesIn = (building: Building, spaceId: string) =>
  building.list(comfortDevices).filter((device) => device.spaceId === spaceId);

const targetedKinds = [lamp, air, fan, blind].map(({ kind }) => kind);

/** Whether the phone can set anything there. */
export const isTargeted = (building: Building, spaceId: string) =>
  devicesIn(building, spaceId).some(({ kind }) => targetedKinds.includes(kind));

/** The parts and the floors of a building that have such spaces; the floors of one part only if it is named. */
export const listComfortPlaces = (building: Building, condoId: string, chosenWing?: string | null) => {
  const spaces = building.list(comfortSpaces).filter((space) => space.condoId === condoId);
  const describe = (_id: string, label: string, within: ComfortSpace[]) => ({
    _id,
    label,
    hasTargetedDevice: within.some((space) => isTargeted(building, space._id)),
  });
  return {
    wings: wingsIn(building, condoId).map(({ _id, label }) =>
      describe(
        _id,
        label,
        spaces.filter(({ wingId }) => wingId === _id),
      ),
    ),
    floors: floorsIn(building, condoId)
      .filter(({ wingId }) => !chosenWing || wingId === chosenWing)
      .map(({ _id, label, wing }) =>
        describe(
          _id,
          `${label}, ${wing.label}`,
          spaces.filter(({ floorId }) => floorId === _id),
        ),
      ),
  };
};

/** The lowest and the highest temperature that can be asked for, and the usual one. */
export const airSettings = { range: [17, 26] as const, offset: 21 };

export interface Command {
  /** The kind of measurement that it sets. */
  type: string;
  value?: number | null;
  range: readonly [lowest: number, highest: number];
  /** Of a remote control, in place of a value. */
  code?: string | null;
}

/** Sets one measurement of the building, and gives it with its device. */
export const setMeasurement = (building: Building, condoId: string, id: string, command: Command) => {
  const measurement = building.get(measurements, id);
  const device = building.get(comfortDevices, measurement?.deviceId);
  const space = building.get(comfortSpaces, device?.spaceId);
  if (!measurement || !device || space?.condoId !== condoId) throw new Refusal('NOT_FOUND', 'No such measurement');
  const refuse = (reason: string) => new Refusal('BAD_REQUEST', reason);
  if (measurement.type !== command.type) throw refuse('This sets another kind of measurement');
  const { value, code, range } = command;
  const set = device.takesCodes ? code : value;
  if (set === undefined || set === null) {
    throw refuse(`This device takes ${device.takesCodes ? 'codes, not values' : 'values, not codes'}`);
  }
  if (typeof set === 'number' && (set < range[0] || set > range[1])) {
    throw refuse(`Between ${range[0]} and ${range[1]} only`);
  }
  return { measurement: building.put(measurements, { ...measurement, value: `${set}` }), device };
};
