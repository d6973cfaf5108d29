/*
 * Loads the presets of a building and handles saving, applying and deleting them. After a preset
 * is saved or deleted the list is loaded again, so that it shows what the server holds. The screen
 * closes once, either when an applied preset has been written or when the link to the room asks
 * for a reconnect.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { skip } from 'rxjs';
import { useLoadable } from '~/core/hooks';
import { dismissModal } from '~/navigation/operations';
import { getDoubtText } from '~/server/errorText';
import { createSender, sendDeletion } from '~/server/sendOnce';
import { t } from '~/translations';
import {
  addConfigurationToFavorites,
  getFavoriteConfigurations,
  removeConfigurationsFromFavorites,
} from './distechService';
import { GTBKeys } from './link/GTBBridge';
import { PvBleManager } from './link/PvBluetoothManager';
import { type ControllerPreset, updateControllerWithFavConfiguration } from './presetRules';

/** The presets of a building, for the room with these values. */
export const useRoomPresets = (condoId: string, componentId: string, current?: ControllerPreset) => {
  const { data, isLoading, refresh } = useLoadable(() => getFavoriteConfigurations(condoId), [condoId]);
  const [sendOnce] = useState(createSender<string | ControllerPreset>);
  const [isUpdating, setUpdating] = useState(false);
  const [isNaming, setNaming] = useState(false);
  const [name, setName] = useState<string>();
  const [error, setError] = useState<string>();

  // A ref changes at once, without waiting for a render. If the link is lost while a preset is
  // being applied, both paths call leave, and the second call does nothing.
  const isLeaving = useRef(false);
  const leave = () => {
    if (isLeaving.current) return;
    isLeaving.current = true;
    void dismissModal(componentId);
  };

  // The naming dialog is closed first, so that it doesn't stay open over a screen that is going
  // away.
  const loseLink = useEffectEvent(() => {
    setNaming(false);
    leave();
  });
  useEffect(() => {
    // The latest event is older than this screen.
    const events = PvBleManager.watch().pipe(skip(1));
    const subscription = events.subscribe(({ shouldReconnect }) => shouldReconnect && loseLink());
    return () => subscription.unsubscribe();
  }, []);

  // Loading shows just while there is no list at all; a refresh keeps the presets that are already
  // there.
  return {
    presets: data ?? [],
    isLoading: isLoading && !data,
    isUpdating,
    naming: {
      visible: isNaming,
      name,
      error,
      onChange: (typed: string) => {
        setName(typed);
        setError(undefined);
      },
      onClose: () => setNaming(false),
      // Saves the room's current values under the chosen name. On failure the dialog stays open
      // with the name and an error text; on success it closes, forgets the name and reloads the
      // list.
      onConfirm: async (chosen: string) => {
        if (!current) return;
        try {
          await sendOnce({
            choice: chosen,
            // The chosen name replaces the _id that the current values carry, since a preset is
            // identified by its name. The promise yields that name instead of the server's answer.
            send: () => addConfigurationToFavorites(condoId, { ...current, _id: chosen }).then(() => chosen),
            // Reads the presets afresh, because the loaded list may be older than the attempt to
            // save.
            look: async () => (await getFavoriteConfigurations(condoId)).filter(({ _id }) => _id === chosen),
            known: () => (data ?? []).map(({ _id }) => _id),
          });
        } catch (failure) {
          console.debug('The preset was not saved', failure);
          return setError(getDoubtText(failure, t('GTB_EDIT_NAME_ADD_ERROR')));
        }
        setNaming(false);
        setName(undefined);
        refresh();
      },
    },
    openNaming: () => setNaming(true),
    /** The screen of the room writes the values; this one closes when that is done. */
    apply: async (preset: ControllerPreset) => {
      setUpdating(true);
      updateControllerWithFavConfiguration(current, preset);
      // Creating the commands doesn't mean that they have been carried out, so the screen stays
      // until the wait is over.
      await GTBKeys.waitForCommands();
      leave();
    },
    remove: async ({ _id }: ControllerPreset) => {
      try {
        // The second function looks in a fresh list for a preset with this name and gives
        // undefined once it is gone.
        await sendDeletion(
          () => removeConfigurationsFromFavorites(condoId, _id),
          async () => (await getFavoriteConfigurations(condoId)).find((preset) => preset._id === _id),
        );
        refresh();
      } catch (refusal) {
        console.debug('The preset was not deleted', refusal);
      }
    },
  };
};
