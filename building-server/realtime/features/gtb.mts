import { checkRight } from '../../building/rights.mts';
import { favoriteControllers, presetId, roomPresets } from '../../building/roomPresets.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { matching, oneOf, record, text } from '../shapes.mts';

const distech = oneOf(['distech']);
const name = matching(/\S/);

const findFavorites = ({ building }: Caller, condoId: string) =>
  building.get(favoriteControllers, condoId)?.deviceIds ?? [];

const feature: Feature = {
  methods: {
    'gtb.getControllerConfigurations': method([distech, text], (caller, _module, condoId) => {
      checkRight(caller, condoId, 'distech.see');
      const presets = caller.building.list(roomPresets).filter((row) => row.condoId === condoId);
      return presets.map(({ preset }) => preset);
    }),
    'gtb.addControllerConfiguration': method(
      [distech, text, record({ _id: name })],
      (caller, _module, condoId, preset) => {
        checkRight(caller, condoId, 'distech.see');
        const _id = presetId(condoId, preset._id);
        if (caller.building.get(roomPresets, _id)) throw new ServerError(409, 'The building has a preset of that name');
        caller.building.put(roomPresets, { _id, condoId, preset });
      },
    ),
    'gtb.removeControllerConfiguration': method([distech, text, text], (caller, _module, condoId, id) => {
      checkRight(caller, condoId, 'distech.see');
      caller.building.remove(roomPresets, presetId(condoId, id));
    }),
    'gtb.getFavoriteDevices': method([distech, text], (caller, _module, condoId) => {
      checkRight(caller, condoId, 'distech.see');
      return findFavorites(caller, condoId);
    }),
    'gtb.addFavoriteDevice': method([distech, text, text], (caller, _module, condoId, deviceId) => {
      checkRight(caller, condoId, 'distech.see');
      const deviceIds = [...new Set([...findFavorites(caller, condoId), deviceId])];
      caller.building.put(favoriteControllers, { _id: condoId, deviceIds });
    }),
    'gtb.removeFavoriteDevice': method([distech, text, text], (caller, _module, condoId, deviceId) => {
      checkRight(caller, condoId, 'distech.see');
      const deviceIds = findFavorites(caller, condoId).filter((id) => id !== deviceId);
      caller.building.put(favoriteControllers, { _id: condoId, deviceIds });
    }),
  },
};
export default feature;
