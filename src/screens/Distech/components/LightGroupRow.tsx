/*
 * Draws one group of lights, with a percent slider if it is dimmable and a switch otherwise. Both
 * end in the same intensity command. The slider also reports its moves through `onChange`, while
 * the switch reports nothing to the parent and simply follows `live`.
 */
import { PvSwitch } from '~/components/PvSwitch';
import { PvText } from '~/components/PvText';
import { ValueSlider, type ValueSliderProps } from '~/components/ValueSlider';
import { AutoMode, type LightConfiguration, type LightGroupLiveData } from '~/platform/kits/distech';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { GTBKeys } from '../link/GTBBridge';
import { AutomaticBubble } from './AutomaticBubble';
import { GroupRow } from './GroupRow';

interface LightGroupRowProps extends Pick<ValueSliderProps, 'scrollViewRef'> {
  group: LightConfiguration;
  live: LightGroupLiveData;
  onChange: (change: Partial<LightGroupLiveData>) => void;
}

export const LightGroupRow = ({ group, live, scrollViewRef, onChange }: LightGroupRowProps) => {
  const { groupName, isDimmable, isAutoSupported } = group;
  // The live record gives the index for the commands, and its `autoMode` counts only if the
  // configuration supports automatic mode.
  const { groupIndex, intensity, autoMode } = live;
  // Serves both controls. The switch knows just the two ends: at 35 it shows on, and a press sends
  // 0; at 0 a press sends 100.
  const send = (value: number) => GTBKeys.createSetGroupLightIntensityPayload(value, groupIndex);
  return (
    <GroupRow
      name={groupName}
      value={isDimmable ? `${intensity}%` : undefined}
      control={
        <>
          <AutomaticBubble
            mode={isAutoSupported ? autoMode : AutoMode.NotSupported}
            onPress={() => GTBKeys.createSetGroupLightIntensityToAutoPayload(groupIndex)}
          />
          <PvText title={isDimmable ? '0%' : t('GTB_OFF')} style={gStyles.text.gray12} />
          {isDimmable ? (
            <ValueSlider
              label={groupName}
              value={intensity}
              scrollViewRef={scrollViewRef}
              onMove={(moved) => onChange({ intensity: moved })}
              onRelease={send}
            />
          ) : (
            <PvSwitch
              aria-label={groupName}
              value={intensity !== 0}
              onValueChange={() => send(intensity === 0 ? 100 : 0)}
            />
          )}
          <PvText title={isDimmable ? '100%' : t('GTB_ON')} style={gStyles.text.gray12} />
        </>
      }
    />
  );
};
