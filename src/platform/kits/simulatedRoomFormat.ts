import type { DistechBuilders, UuidProvider } from './distech';

/** The simulated rooms and their kit speak JSON, in base64 as all that goes over Bluetooth. */
export const encode = (value: unknown) => btoa(JSON.stringify(value));
export const decode = <Value>(text: string): Value => JSON.parse(atob(text));

export type RoomCommand = [operation: keyof DistechBuilders, ...values: number[]];

const getUuid = (generation: number, part: number) =>
  `d15${generation}${String(part).padStart(4, '0')}-6f0a-4c7e-9b1d-3a5e8c2f7b90`;

const generations = [1, 2];
/** The services by which the two generations of controllers are found. */
export const advertisedUuids = generations.map((generation) => getUuid(generation, 0));

export const getUuidProvider = (advertisedUuid: string): UuidProvider => {
  const generation = generations.find((number) => getUuid(number, 0) === advertisedUuid.toLowerCase());
  if (!generation) throw new Error(`No controller offers ${advertisedUuid}`);
  return {
    s_config_uuid: getUuid(generation, 100),
    c_global_config_uuid: getUuid(generation, 101),
    c_blinds_config_uuid: getUuid(generation, 102),
    c_action_config_uuid: getUuid(generation, 103),
    c_lights_config_uuid: getUuid(generation, 104),
    s_live_uuid: getUuid(generation, 200),
    c_global_live_uuid: getUuid(generation, 201),
    c_blinds_live_uuid: getUuid(generation, 202),
    c_action_live_uuid: getUuid(generation, 203),
    c_lights_live_uuid: getUuid(generation, 204),
    s_write_uuid: getUuid(generation, 300),
    c_write_uuid: getUuid(generation, 301),
  };
};
