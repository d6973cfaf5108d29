/*
 * Controls all the lights of a room, with a slider if they can be dimmed and with a switch
 * otherwise. Both end in the same intensity command on `GTBKeys`, and both stand beside the same
 * automatic bubble. The slider changes the live copy while it moves and queues its command on
 * release.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { ValueSlider } from '~/components/ValueSlider';
import type { LightLiveData } from '~/platform/kits/distech';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { AutomaticBubble } from '../components/AutomaticBubble';
import type { ControllerState } from '../controllerData';
import { GTBKeys } from '../link/GTBBridge';
import { ControlRow, ControlValue, GroupLink, Panel } from './Panel';
import { useLiveCopy } from './useLiveCopy';

interface Props {
  lightConfig?: ControllerState['lightConfig'];
  lightLiveData?: LightLiveData;
  goToGroupScreen: () => void;
}

/** All the lights of a room at once. */
export const Light = ({ lightConfig, lightLiveData, goToGroupScreen }: Props) => {
  // One dimmable group is enough for the slider; missing groups are passed over, so null followed
  // by a dimmable group gives true. Worked out on the first render only, and false if there is no
  // configuration by then.
  const [isGlobalDimmable] = useState(() => lightConfig?.some((group) => group?.isDimmable) ?? false);
  const [live, change] = useLiveCopy(lightLiveData);
  if (!live) return <PvSpinner visible />;

  // A missing intensity counts as 0, which the switch shows as off. The switch knows two commands:
  // from 0 it asks for 100, and from anything else, say 40, it asks for 0. It leaves the live copy
  // alone, unlike the slider.
  const intensity = live.globalLightIntensity ?? 0;
  const automatic = (
    <AutomaticBubble mode={live.globalLightAutoMode} onPress={GTBKeys.createSetGlobalLightIntensityToAutoPayload} />
  );
  return (
    <Panel display="lightIllustration">
      {isGlobalDimmable ? (
        <>
          <ControlRow>
            <ValueSlider
              label={t('LIGHT')}
              value={intensity}
              onMove={(globalLightIntensity) => change({ globalLightIntensity })}
              onRelease={GTBKeys.createSetGlobalLightIntensityPayload}
            />
            <ControlValue title={`${intensity}%`} />
            {automatic}
          </ControlRow>
          <PvText
            title={t('WARNING_LIGHT')}
            style={[gStyles.text.gray12, gStyles.text.center, gStyles.mb16, gStyles.mh16]}
          />
        </>
      ) : (
        <ControlRow>
          <View style={gStyles.utils.flex1}>
            <PvSwitch
              aria-label={t('LIGHT')}
              value={intensity !== 0}
              onValueChange={() => GTBKeys.createSetGlobalLightIntensityPayload(intensity === 0 ? 100 : 0)}
              containerStyle={{ justifyContent: 'center', backgroundColor: color.transparent }}
            />
          </View>
          {automatic}
        </ControlRow>
      )}
      <GroupLink image="light" title={t('DISTECH_SET_LIGHT_INDIVIDUALLY')} onPress={goToGroupScreen} />
    </Panel>
  );
};
