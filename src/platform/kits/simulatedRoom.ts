/*
 * Holds what a simulated room's controller says and changes it as commands come in. A plan becomes
 * the first records; after that, a command is looked up in one table and goes to the setter for
 * lights, blinds, fan or temperature. The setters put a new live record in place of the old one,
 * within the limits of the configuration records, which they only read. Where the room lacks the
 * equipment they do nothing. The wall switch uses the same setters, so both ways in keep the same
 * rules.
 */
import {
  type AccessPoint,
  AutoMode,
  type BlindConfiguration,
  BlindConfigurationMode,
  type ControllerRecords,
  type GlobalConfiguration,
  type LightConfiguration,
} from './distechRecords';
import type { RoomCommand } from './simulatedRoomFormat';

export interface Room {
  name: string;
  /** The generation of its controller, from 0. */
  generation: number;
  accessPoint: AccessPoint;
  /** What its controller says when it is read. */
  records: ControllerRecords;
}

interface RoomPlan extends Pick<Room, 'name' | 'generation'> {
  global: GlobalConfiguration;
  lights: LightConfiguration[];
  blinds: BlindConfiguration[];
  hasFan: boolean;
  ambientTemperature?: number;
  /**
   * Left undefined, the room has no temperature control: support isn't announced and
   * setTemperature does nothing.
   */
  temperatureSetpoint?: number;
}

/** What the automatic mode chooses. */
const automatic = { light: 60, blind: 40, rotation: 0, fanStep: 1, fanPercent: 30 };

/**
 * Missing support wins over isAuto, so a group that can't run by itself stays NotSupported even
 * when automatic mode is asked for.
 */
const getMode = (isSupported: boolean, isAuto = false) => {
  if (!isSupported) return AutoMode.NotSupported;
  return isAuto ? AutoMode.Full : AutoMode.Off;
};

/**
 * Lights start at 100, blinds and fan at 0, with automatic modes off where they are supported. A
 * group's index is its place in the plan, and the setters use it to find the group's
 * configuration, so both lists must keep the same order.
 */
export const buildRoom = (plan: RoomPlan): Room => {
  const { name, generation, global, lights, blinds, hasFan, ambientTemperature, temperatureSetpoint } = plan;
  const canTurn = global.blindConfigurationMode !== BlindConfigurationMode.NoRotations;
  const hasLights = lights.length > 0;
  return {
    name,
    generation,
    accessPoint: {
      support_light: hasLights,
      support_temperature: temperatureSetpoint !== undefined,
      support_blind: blinds.length > 0,
      support_fan: hasFan,
      support_action: hasLights,
      revision: 1,
    },
    records: {
      c_global_config_uuid: global,
      c_lights_config_uuid: { light_config: lights },
      c_blinds_config_uuid: { blind_config: blinds },
      c_action_config_uuid: { action_config: [] },
      c_global_live_uuid: {
        ambientTemperature,
        temperatureSetpoint,
        fanSpeed: hasFan ? 0 : undefined,
        fanSpeedAutoMode: getMode(hasFan),
      },
      c_lights_live_uuid: {
        globalLightIntensity: hasLights ? 100 : undefined,
        globalLightAutoMode: getMode(lights.some(({ isAutoSupported }) => isAutoSupported)),
        light_group_live_config: lights.map(({ isAutoSupported }, groupIndex) => ({
          groupIndex,
          intensity: 100,
          autoMode: getMode(isAutoSupported),
        })),
      },
      c_blinds_live_uuid: {
        globalBlindLevel: 0,
        globalBlindLevelAutoMode: getMode(blinds.some(({ isAutoSupported }) => isAutoSupported)),
        globalBlindRotation: canTurn ? 0 : undefined,
        blind_group_live_config: blinds.map(({ isAutoSupported }, groupIndex) => ({
          groupIndex,
          level: 0,
          levelAutoMode: getMode(isAutoSupported),
          rotation: canTurn ? 0 : undefined,
        })),
      },
      c_action_live_uuid: {},
    },
  };
};

/**
 * Needs at least one value, as it divides by their number; the setters return early in rooms
 * without lights or blinds. For example, 100, 0 and 0 give 33.
 */
const getMean = (values: number[]) => Math.round(values.reduce((sum, value) => sum + value, 0) / values.length);
const clamp = (value: number, lowest: number, highest: number) => Math.min(Math.max(value, lowest), highest);

/** Sets one group, or all. */
const setLights = ({ records }: Room, value: number, isAuto: boolean, group?: number) => {
  const { light_config: lights = [] } = records.c_lights_config_uuid;
  const { light_group_live_config: groups = [], globalLightAutoMode } = records.c_lights_live_uuid;
  if (lights.length === 0) return;
  const isDimmable = lights.some((light) => light.isDimmable);
  // A light that can't be dimmed is either on or off: a value of 30 sets a dimmable one to 30 and
  // this one to 100. The automatic 60 becomes 100 in the same way.
  const limit = (light?: { isDimmable: boolean }) => {
    if (light?.isDimmable) return clamp(value, 0, 100);
    return value > 0 ? 100 : 0;
  };
  const changed = groups.map((live) => {
    if (group !== undefined && live.groupIndex !== group) return live;
    const light = lights[live.groupIndex];
    return { ...live, intensity: limit(light), autoMode: getMode(Boolean(light?.isAutoSupported), isAuto) };
  });
  // A command for the whole room reports its own limited value, one for a group the mean: of two
  // lights at 100, setting one to 30 gives 65. The global mode is Full only after automatic was
  // asked for the whole room.
  records.c_lights_live_uuid = {
    globalLightIntensity: group === undefined ? limit({ isDimmable }) : getMean(changed.map((live) => live.intensity)),
    globalLightAutoMode: getMode(globalLightAutoMode !== AutoMode.NotSupported, isAuto && group === undefined),
    light_group_live_config: changed,
  };
};

/**
 * What is left undefined in value stays as it was, and the level's mode changes only together with
 * a level. An automatic rotation thus turns the slats to 0 and leaves levelAutoMode alone.
 */
const setBlinds = (
  { records }: Room,
  value: { level?: number; rotation?: number },
  isAuto: boolean,
  group?: number,
) => {
  const { blind_config: blinds = [] } = records.c_blinds_config_uuid;
  const live = records.c_blinds_live_uuid;
  if (blinds.length === 0) return;
  const { blindConfigurationMode } = records.c_global_config_uuid;
  // With InfiniteRotations a rotation of -45 is kept; in another mode that can turn it becomes 0.
  const lowest = blindConfigurationMode === BlindConfigurationMode.InfiniteRotations ? -90 : 0;
  const canTurn = blindConfigurationMode !== BlindConfigurationMode.NoRotations;
  const level = value.level === undefined ? undefined : clamp(value.level, 0, 100);
  // Where slats can't turn, a rotation is dropped, not limited, so the records keep what they had.
  const rotation = value.rotation === undefined || !canTurn ? undefined : clamp(value.rotation, lowest, 90);
  const groups = (live.blind_group_live_config ?? []).map((blind) => {
    if (group !== undefined && blind.groupIndex !== group) return blind;
    const isAutoSupported = Boolean(blinds[blind.groupIndex]?.isAutoSupported);
    return {
      ...blind,
      level: level ?? blind.level,
      levelAutoMode: level === undefined ? blind.levelAutoMode : getMode(isAutoSupported, isAuto),
      rotation: rotation ?? blind.rotation,
    };
  });
  const isAutoSupported = live.globalBlindLevelAutoMode !== AutoMode.NotSupported;
  // After a command for one group, the global level is the mean, so 0 and 100 give 50, but the
  // global rotation is that of the first group, whichever group was turned.
  records.c_blinds_live_uuid = {
    globalBlindLevel:
      group === undefined ? (level ?? live.globalBlindLevel) : getMean(groups.map((blind) => blind.level)),
    globalBlindLevelAutoMode:
      level === undefined ? live.globalBlindLevelAutoMode : getMode(isAutoSupported, isAuto && group === undefined),
    globalBlindRotation:
      group === undefined ? (rotation ?? live.globalBlindRotation) : (groups[0]?.rotation ?? live.globalBlindRotation),
    blind_group_live_config: groups,
  };
};

const setFan = ({ accessPoint, records }: Room, speed: number, isAuto: boolean) => {
  if (!accessPoint.support_fan) return;
  // With a step count of 3, a speed of 5 becomes 3. Without a count, or with 0, the speed may go
  // up to 100.
  const highest = records.c_global_config_uuid.fanStepCount || 100;
  records.c_global_live_uuid = {
    ...records.c_global_live_uuid,
    fanSpeed: clamp(speed, 0, highest),
    fanSpeedAutoMode: getMode(true, isAuto),
  };
};

/**
 * Limits the set point to the room's own range; the ambient temperature doesn't follow it.
 */
const setTemperature = ({ accessPoint, records }: Room, setpoint: number) => {
  if (!accessPoint.support_temperature) return;
  const { temperatureMinimumSetpoint: lowest, temperatureMaximumSetpoint: highest } = records.c_global_config_uuid;
  records.c_global_live_uuid = {
    ...records.c_global_live_uuid,
    temperatureSetpoint: clamp(setpoint, lowest, highest),
  };
};

/**
 * The value comes first and the group second, except where automatic mode is set for a group: that
 * command brings no value, so the group comes first. The Record type makes the compiler insist on
 * an entry for each operation.
 */
const operations: Record<RoomCommand[0], (room: Room, first: number, second: number) => void> = {
  createSetGlobalLightIntensityPayload: (room, intensity) => setLights(room, intensity, false),
  createSetGlobalLightIntensityToAutoPayload: (room) => setLights(room, automatic.light, true),
  createSetGroupLightIntensityPayload: (room, intensity, group) => setLights(room, intensity, false, group),
  createSetGroupLightIntensityToAutoPayload: (room, group) => setLights(room, automatic.light, true, group),
  createSetGlobalBlindLevelPayload: (room, level) => setBlinds(room, { level }, false),
  createSetGlobalBlindLevelToAutoPayload: (room) => setBlinds(room, { level: automatic.blind }, true),
  createSetGroupBlindLevelPayload: (room, level, group) => setBlinds(room, { level }, false, group),
  createSetGroupBlindLevelToAutoPayload: (room, group) => setBlinds(room, { level: automatic.blind }, true, group),
  createSetGlobalBlindRotationPayload: (room, rotation) => setBlinds(room, { rotation }, false),
  createSetGlobalBlindRotationToAutoPayload: (room) => setBlinds(room, { rotation: automatic.rotation }, true),
  createSetGroupBlindRotationPayload: (room, rotation, group) => setBlinds(room, { rotation }, false, group),
  createSetGroupBlindRotationToAutoPayload: (room, group) =>
    setBlinds(room, { rotation: automatic.rotation }, true, group),
  createSetTemperatureSetpointPayload: setTemperature,
  createSetFanSpeedPayload: (room, speed) => setFan(room, speed, false),
  // The flag arrives as a number: 1 gives 30 percent, 0 gives step 1.
  createSetFanSpeedToAutoPayload: (room, isAnalog) =>
    setFan(room, isAnalog ? automatic.fanPercent : automatic.fanStep, true),
};

/**
 * Taken from the table itself, so the names offered as builders and the operations carried out
 * stay the same.
 */
export const operationNames = Object.keys(operations) as RoomCommand[0][];

/**
 * Numbers that a command lacks count as 0, which for a group means the first one.
 */
export const carryOut = (room: Room, [operation, first = 0, second = 0]: RoomCommand) =>
  operations[operation](room, first, second);

/** The switch at the wall turns the lights off or on; where there are none, it moves the blinds. */
export const flipWallSwitch = (room: Room) => {
  const { globalLightIntensity } = room.records.c_lights_live_uuid;
  // Compared with undefined because 0 means lights that are off, not missing. Lights at 30 count
  // as on and go to 0, which also ends their automatic mode.
  if (globalLightIntensity !== undefined) return setLights(room, globalLightIntensity > 0 ? 0 : 100, false);
  // Blinds at a level other than 0 go to 0, and from 0 they go to 100.
  setBlinds(room, { level: room.records.c_blinds_live_uuid.globalBlindLevel ? 0 : 100 }, false);
};

/** What a tester wants to read. */
export const describeRoom = ({ name, records }: Room) => {
  const { globalLightIntensity, light_group_live_config: lights = [] } = records.c_lights_live_uuid;
  const { globalBlindLevel, globalBlindRotation } = records.c_blinds_live_uuid;
  const { fanSpeed, temperatureSetpoint } = records.c_global_live_uuid;
  const values = {
    lights: globalLightIntensity === undefined ? undefined : lights.map(({ intensity }) => intensity).join(' '),
    blinds: globalBlindLevel,
    slats: globalBlindRotation,
    fan: fanSpeed,
    'set point': temperatureSetpoint,
  };
  // Only undefined is left out, so a 0 still shows: two lights at 100 and 0 with blinds at 0 read
  // "lights 100 0, blinds 0".
  const known = Object.entries(values).filter(([, value]) => value !== undefined);
  return `${name}: ${known.map(([label, value]) => `${label} ${value}`).join(', ')}`;
};
