/*
 * Sets the title from the space, asks for its measured devices, and turns those that `listPages`
 * accepts into pages. Each page is a component picked from `controls` by the kind of device and by
 * whether it takes codes. The icons of the tab bar and the pages are mapped from the same list, so
 * an icon and its page share an index.
 */
import { type ComponentType, useEffect } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { useCondo } from '~/core/buildings';
import { type ScSpaceDeviceFragment, useGetScSpaceMeasuredDevicesQuery } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';
import { type DeviceKind, deviceKinds, listPages } from './comfortRules';
import { DefaultTabBar } from './components/DefaultTabBar';
import { Blinds } from './controls/Blinds';
import { BlindsNew } from './controls/BlindsNew';
import { BmsFan } from './controls/BmsFan';
import { BmsTemperature } from './controls/BmsTemperature';
import { FanNew } from './controls/FanNew';
import { Lights } from './controls/Lights';
import { LightsNew } from './controls/LightsNew';
import { TemperatureNew } from './controls/TemperatureNew';

/** By kind: what sets a device by values, and what by codes. */
type Control = ComponentType<{ data: ScSpaceDeviceFragment; tabLabel: string }>;
/**
 * The order within a pair matters, because the page picks by index. A kind added to `deviceKinds`
 * doesn't compile until it has its pair here.
 */
const controls: Record<DeviceKind, [byValue: Control, byCode: Control]> = {
  blind: [Blinds, BlindsNew],
  ac: [BmsTemperature, TemperatureNew],
  lighting: [Lights, LightsNew],
  fan: [BmsFan, FanNew],
};

interface TopNavigatorProps extends Pick<ScreenProps, 'setNavTitle'> {
  /** A space of the list, or one that a scanned code names. */
  info: { _id: string; label?: string | null; hasTargetedDevice?: boolean | null };
}

/** What can be set in one space, a page for each device. */
const TopNavigator = ({ info, setNavTitle }: TopNavigatorProps) => {
  const condoId = useCondo().id ?? '';
  const { _id: spaceId, label } = info;
  // A space may come without a label; the title is then left as it is.
  useEffect(() => {
    if (label) setNavTitle(label);
  }, [label, setNavTitle]);
  const devices = useGetScSpaceMeasuredDevicesQuery({ variables: { condoId, spaceId } });
  // This is empty until there is an answer. Devices of an unknown kind are dropped, so a space
  // that has devices may still have no page.
  const pages = listPages(devices.data?.query ?? []);
  return (
    <Loaded
      from={devices}
      isEmpty={() => pages.length === 0}
      empty={<PvEmptyData imageName="noResult" title={t('NOTHING_TO_SET')} />}
    >
      <PvScrollableTabBarView
        locked
        renderTabBar={(bar) => <DefaultTabBar {...bar} icons={pages.map(({ kind }) => deviceKinds[kind].icon)} />}
      >
        {pages.map(({ device, kind, takesCodes }) => {
          // A light whose `lighting_command` has `isStibil` true gets `LightsNew`; with false,
          // null or no such measurement it gets `Lights`.
          const Control = controls[kind][takesCodes ? 1 : 0];
          return <Control key={device.id} data={device} tabLabel={t(deviceKinds[kind].label)} />;
        })}
      </PvScrollableTabBarView>
    </Loaded>
  );
};
export default TopNavigator;
