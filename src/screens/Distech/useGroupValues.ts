/*
 * Keeps the values of the single light and blind groups for a screen. They start from the live
 * data passed in; after that, events from the room replace a whole list, and the change functions
 * replace one group in it. The change functions touch local state alone and send nothing to the
 * room.
 */
import { useEffect, useState } from 'react';
import type { BlindGroupLiveData, BlindLiveData, LightGroupLiveData, LightLiveData } from '~/platform/kits/distech';
import { GTBEventStatus } from './link/bridgeEvent';
import { GTBKeys } from './link/GTBBridge';

/**
 * Copies the list and the matching group instead of altering them, so that React sees a new value.
 * While there is no list it stays undefined.
 */
const changeGroup = <Group extends { groupIndex: number }>(
  groups: Group[] | undefined,
  groupIndex: number,
  change: Partial<Group>,
) => groups?.map((group) => (group.groupIndex === groupIndex ? { ...group, ...change } : group));

/** The values of each group: what the fingers set, until the room reports anything. */
export const useGroupValues = (lights?: LightLiveData, blinds?: BlindLiveData) => {
  // The arguments count for the first render alone; later values come in through the events.
  const [lightGroups, setLights] = useState(lights?.light_group_live_config);
  const [blindGroups, setBlinds] = useState(blinds?.blind_group_live_config);
  useEffect(() => {
    // Whoever writes to the room also acknowledges the events.
    const subscription = GTBKeys.watch().subscribe((event) => {
      switch (event.status) {
        case GTBEventStatus.LightLiveData_FOUND:
          return setLights(event.data.light_group_live_config);
        case GTBEventStatus.BlindLiveData_FOUND:
          return setBlinds(event.data.blind_group_live_config);
        case GTBEventStatus.LightLiveData_ERROR:
        case GTBEventStatus.BlindLiveData_ERROR:
        case GTBEventStatus.GlobalLiveData_ERROR:
          console.debug('[DISTECH] ERROR', event);
      }
    });
    return () => subscription.unsubscribe();
  }, []);
  return {
    lightGroups,
    blindGroups,
    // Works on the latest list instead of the rendered one, so quick changes in a row don't undo
    // each other.
    changeLight: (groupIndex: number, change: Partial<LightGroupLiveData>) =>
      setLights((groups) => changeGroup(groups, groupIndex, change)),
    changeBlind: (groupIndex: number, change: Partial<BlindGroupLiveData>) =>
      setBlinds((groups) => changeGroup(groups, groupIndex, change)),
  };
};
