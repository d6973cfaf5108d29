/*
 * Shows the groups of one kind, lights or blinds, as rows that can be changed. The configuration
 * and the live values arrive as props; the live ones pass through useGroupValues, which gives the
 * groups to draw and takes the changes of the rows. Each live group finds its configuration by its
 * index.
 */
import { type ComponentRef, useEffect, useRef } from 'react';
import { ScrollView } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import type { ScreenProps } from '~/navigation/types';
import type { BlindGroupLiveData, LightGroupLiveData } from '~/platform/kits/distech';
import { gStyles } from '~/theme';
import { BlindGroupRow } from './components/BlindGroupRow';
import { LightGroupRow } from './components/LightGroupRow';
import type { ControllerState } from './controllerData';
import type { ControllerDevice } from './link/bleEvent';
import { getRoomName } from './roomFunctions';
import { useGroupValues } from './useGroupValues';

interface GroupScreenProps extends Omit<ControllerState, 'actionConfig'>, Pick<ScreenProps, 'setNavTitle'> {
  connectedDevice?: ControllerDevice;
  type?: 'light' | 'blinds';
}

/** The lights or the blinds of a room, each group by itself. */
const GroupScreen = ({ type, connectedDevice, setNavTitle, ...room }: GroupScreenProps) => {
  const { lightConfig, blindConfig, lightLiveConfig, blindLiveConfig } = room;
  const { lightGroups, blindGroups, changeLight, changeBlind } = useGroupValues(lightLiveConfig, blindLiveConfig);
  const scrollViewRef = useRef<ComponentRef<typeof ScrollView>>(null);
  const name = connectedDevice && getRoomName(connectedDevice);
  // Without a device there is no name, and the title stays as it is.
  useEffect(() => {
    if (name) setNavTitle(name);
  }, [name, setNavTitle]);

  if (type !== 'light' && type !== 'blinds') return <PvEmptyData />;
  // Only the kind on show has to be complete. A room whose blinds are still missing can show its
  // lights already.
  const isKnown = type === 'light' ? lightConfig && lightGroups : blindConfig && blindGroups;
  if (!isKnown) return <PvSpinner visible />;
  return (
    <ScrollView ref={scrollViewRef} style={gStyles.utils.mainBackgroundFlex}>
      {type === 'light'
        ? lightGroups?.map((live) => {
            // The index is a position in the configuration, not in the list of live groups. With
            // two configured groups, a live group of index 2 finds nothing and gets no row.
            const group = lightConfig?.[live.groupIndex];
            // A row reports only the fields that it changes, and the index says which group they
            // belong to.
            const onChange = (change: Partial<LightGroupLiveData>) => changeLight(live.groupIndex, change);
            return group && <LightGroupRow key={live.groupIndex} {...{ group, live, scrollViewRef, onChange }} />;
          })
        : blindGroups?.map((live) => {
            const group = blindConfig?.[live.groupIndex];
            const onChange = (change: Partial<BlindGroupLiveData>) => changeBlind(live.groupIndex, change);
            return group && <BlindGroupRow key={live.groupIndex} {...{ group, live, scrollViewRef, onChange }} />;
          })}
    </ScrollView>
  );
};
export default GroupScreen;
