/*
 * Draws one group of blinds: an automatic button, a slider for the level and buttons for the slat
 * angle. A moving slider only calls `onChange`, so the values held by the parent follow the
 * finger, and the command for the room is made on release. The row keeps no state itself; what it
 * shows comes in through `live`.
 */
import { PvImage } from '~/components/PvImage';
import { ValueSlider, type ValueSliderProps } from '~/components/ValueSlider';
import { AutoMode, type BlindConfiguration, type BlindGroupLiveData } from '~/platform/kits/distech';
import { wx } from '~/theme';
import { GTBKeys } from '../link/GTBBridge';
import { AutomaticBubble } from './AutomaticBubble';
import { GroupRow } from './GroupRow';
import { RotationBubbles } from './RotationBubbles';

interface BlindGroupRowProps extends Pick<ValueSliderProps, 'scrollViewRef'> {
  group: BlindConfiguration;
  live: BlindGroupLiveData;
  onChange: (change: Partial<BlindGroupLiveData>) => void;
}

export const BlindGroupRow = ({ group, live, scrollViewRef, onChange }: BlindGroupRowProps) => {
  const { groupName, isAutoSupported, blindConfiguration } = group;
  // Commands name the group by the `groupIndex` of its live record. A record without a rotation is
  // shown as 0 degrees.
  const { groupIndex, level, levelAutoMode, rotation = 0 } = live;
  // The parent gets the angle before the command is made, so the buttons don't depend on the
  // room's answer.
  const rotate = (angle: number) => {
    onChange({ rotation: angle });
    GTBKeys.createSetGroupBlindRotationPayload(angle, groupIndex);
  };
  return (
    <GroupRow
      name={groupName}
      value={`${level}%`}
      control={
        <>
          <AutomaticBubble
            mode={isAutoSupported ? levelAutoMode : AutoMode.NotSupported}
            onPress={() => GTBKeys.createSetGroupBlindLevelToAutoPayload(groupIndex)}
          />
          <PvImage name="blindsOpen" size={wx(24)} />
          <ValueSlider
            label={groupName}
            value={level}
            scrollViewRef={scrollViewRef}
            onMove={(moved) => onChange({ level: moved })}
            onRelease={(released) => GTBKeys.createSetGroupBlindLevelPayload(released, groupIndex)}
          />
          <PvImage name="blindsClosed" size={wx(24)} />
        </>
      }
    >
      <RotationBubbles mode={blindConfiguration} angle={rotation} onSelect={rotate} />
    </GroupRow>
  );
};
