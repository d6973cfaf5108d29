import type { AccessPoint, ControllerRecords, UuidProvider } from './distechRecords';
import { kitOf } from './kit';

export * from './distechRecords';

type Builder =
  | 'createSetGlobalLightIntensityPayload'
  | 'createSetGlobalLightIntensityToAutoPayload'
  | 'createSetGlobalBlindLevelPayload'
  | 'createSetGlobalBlindLevelToAutoPayload'
  | 'createSetGlobalBlindRotationPayload'
  | 'createSetGlobalBlindRotationToAutoPayload'
  | 'createSetGroupLightIntensityPayload'
  | 'createSetGroupLightIntensityToAutoPayload'
  | 'createSetGroupBlindLevelPayload'
  | 'createSetGroupBlindLevelToAutoPayload'
  | 'createSetGroupBlindRotationPayload'
  | 'createSetGroupBlindRotationToAutoPayload'
  | 'createSetTemperatureSetpointPayload'
  | 'createSetFanSpeedPayload'
  | 'createSetFanSpeedToAutoPayload';

/** Each makes a command for a controller, in base64. Numbers and flags go in as texts. */
export type DistechBuilders = Record<Builder, (...values: string[]) => Promise<string>>;

/** Speaks the language of the room controllers, over whatever Bluetooth brings and takes. */
export interface DistechCalls extends DistechBuilders {
  /** The services by which controllers are found. */
  getUUIDs(): Promise<string[]>;
  getAccessPointWithManufacturerData(manufacturerData: string): Promise<AccessPoint>;
  /** Takes the service by which the controller was found. */
  getServiceAndCharacteristicsUuids(uuid: string): Promise<UuidProvider>;
  /** Takes a characteristic, and its value in base64. */
  parseConfigWithUuid(characteristic: string, value: string): Promise<ControllerRecords[keyof ControllerRecords]>;
}

export const findDistech = kitOf<DistechCalls>({
  android: 'DistechModule',
  ios: 'DistechModule',
  simulate: async () => (await import('./simulatedDistech')).simulateDistech,
});
