import { Meteor } from '~/server/meteor';
import type { ControllerPreset } from './presetRules';

const module = 'distech';

/** Screens do without favourites that the server refuses. */
const withoutRefusal = (call: Promise<string[]>) =>
  call.catch((error): string[] => {
    console.debug('[DISTECH_ERROR_INTERNAL]', error);
    return [];
  });

export const getFavoriteConfigurations = (condoId: string) =>
  Meteor.call<ControllerPreset[]>('gtb.getControllerConfigurations', module, condoId);

/** A name that another preset of the building has is refused. */
export const addConfigurationToFavorites = (condoId: string, preset: ControllerPreset) =>
  Meteor.call('gtb.addControllerConfiguration', module, condoId, preset);

export const removeConfigurationsFromFavorites = (condoId: string, presetId: string) =>
  Meteor.call('gtb.removeControllerConfiguration', module, condoId, presetId);

/** The ids of the building's favourite controllers. */
export const getFavoriteDevices = (condoId: string) =>
  withoutRefusal(Meteor.call<string[]>('gtb.getFavoriteDevices', module, condoId));

export const addDeviceToFavorites = (condoId: string, deviceId: string) =>
  withoutRefusal(Meteor.call<string[]>('gtb.addFavoriteDevice', module, condoId, deviceId));

export const removeDeviceFromFavorites = (condoId: string, deviceId: string) =>
  withoutRefusal(Meteor.call<string[]>('gtb.removeFavoriteDevice', module, condoId, deviceId));
