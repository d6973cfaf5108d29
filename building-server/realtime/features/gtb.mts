/*
 * Keeps named room presets and favourite devices for a building, behind the partner methods for
 * distech. These hand each handler the condoId ahead of its own arguments. Both kinds of data
 * belong to the building and not to a person, so a change shows for everybody who uses them there.
 */
import { favoriteControllers, presetId, roomPresets } from '../../building/roomPresets.mts';
import type { Caller, Feature } from '../feature.mts';
import { partnerMethods } from '../partnerMethods.mts';
import { ServerError } from '../serverError.mts';
import { matching, record, text } from '../shapes.mts';

const distechMethod = partnerMethods('distech', 'distech.see');
/**
 * At least one character that isn't white space, so a blank name is turned down.
 */
const name = matching(/\S/);

const findFavorites = ({ building }: Caller, condoId: string) =>
  building.get(favoriteControllers, condoId)?.deviceIds ?? [];

const feature: Feature = {
  methods: {
    'gtb.getControllerConfigurations': distechMethod([], (caller, condoId) => {
      const presets = caller.building.list(roomPresets).filter((row) => row.condoId === condoId);
      return presets.map(({ preset }) => preset);
    }),
    'gtb.addControllerConfiguration': distechMethod([record({ _id: name })], (caller, condoId, preset) => {
      // The id combines building and name: two buildings can use the same name, but within one a
      // second preset of that name gets 409 instead of overwriting the first.
      const _id = presetId(condoId, preset._id);
      if (caller.building.get(roomPresets, _id)) throw new ServerError(409, 'The building has a preset of that name');
      caller.building.put(roomPresets, { _id, condoId, preset });
    }),
    'gtb.removeControllerConfiguration': distechMethod([text], (caller, condoId, id) => {
      caller.building.remove(roomPresets, presetId(condoId, id));
    }),
    'gtb.getFavoriteDevices': distechMethod([], findFavorites),
    'gtb.addFavoriteDevice': distechMethod([text], (caller, condoId, deviceId) => {
      // The set drops a repeated id, so adding a favourite twice changes neither the list nor its
      // order.
      const deviceIds = [...new Set([...findFavorites(caller, condoId), deviceId])];
      caller.building.put(favoriteControllers, { _id: condoId, deviceIds });
    }),
    'gtb.removeFavoriteDevice': distechMethod([text], (caller, condoId, deviceId) => {
      // An id that isn't among the favourites leaves the list as it was.
      const deviceIds = findFavorites(caller, condoId).filter((id) => id !== deviceId);
      caller.building.put(favoriteControllers, { _id: condoId, deviceIds });
    }),
  },
};
export default feature;
