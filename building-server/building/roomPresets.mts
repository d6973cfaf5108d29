import { type Row, table } from './building.mts';
import { condosWith } from './condos.mts';

/** Values for the light, blinds, air and warmth of a room; the application alone reads what is in it. */
interface RoomPreset extends Row {
  condoId: string;
  /** As it was sent; its `_id` is its name, which a building has but once. */
  preset: { _id: string };
}

export const presetId = (condoId: string, name: string) => `${condoId} ${name}`;

/** What every room can take that is in degrees Celsius, has a fan of steps and lights that can be dimmed. */
const filmPreset = {
  _id: 'Film and slides',
  globalLightIntensity: 20,
  globalBlindLevel: 100,
  globalBlindRotation: 90,
  fanSpeed: 1,
  temperatureSetpoint: 21,
  settings: {
    hasLight: true,
    hasBlinds: true,
    hasFan: true,
    hasTemperature: true,
    temperatureMode: 0,
    temperatureUnit: 0,
    blindMode: 2,
    hasGlobalLightsControl: true,
    hasAnalogFan: false,
    hasDimmableLights: true,
  },
};

export const roomPresets = table<RoomPreset>((building) =>
  condosWith(building, 'distech').map((condoId) => ({
    _id: presetId(condoId, filmPreset._id),
    condoId,
    preset: filmPreset,
  })),
);

/** The controllers that a building's people like; its id is the building's. */
interface FavoriteControllers extends Row {
  deviceIds: string[];
}
export const favoriteControllers = table<FavoriteControllers>();
