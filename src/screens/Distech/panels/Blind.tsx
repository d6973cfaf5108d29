/*
 * Shows one level and, where the blinds can turn, one rotation for the whole room, and queues the
 * user's choices as commands on `GTBKeys`. Moving the slider changes only the live copy; the
 * command is queued on release. The bridge's methods are handed over bare, which works because
 * they are arrow function fields that keep their `this`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { ValueSlider } from '~/components/ValueSlider';
import { BlindConfigurationMode, type BlindLiveData, type GlobalConfiguration } from '~/platform/kits/distech';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { AutomaticBubble } from '../components/AutomaticBubble';
import { RotationBubbles } from '../components/RotationBubbles';
import type { ControllerState } from '../controllerData';
import { GTBKeys } from '../link/GTBBridge';
import { ControlRow, ControlValue, GroupLink, Panel } from './Panel';
import { getBlindImage } from './panelRules';
import { useLiveCopy } from './useLiveCopy';

interface Props {
  blindConfig?: ControllerState['blindConfig'];
  blindLiveData?: BlindLiveData;
  globalConfig?: GlobalConfiguration;
  goToGroupScreen: () => void;
}

/** All the blinds of a room at once. */
export const Blind = ({ blindConfig, blindLiveData, globalConfig, goToGroupScreen }: Props) => {
  // Initial state counts on the first render only, so the mode stays fixed while the panel is
  // mounted, whatever configuration comes later.
  const [mode] = useState(globalConfig?.blindConfigurationMode);
  const [live, change] = useLiveCopy(blindLiveData);
  if (!live || !blindConfig || mode === undefined) return <PvSpinner visible />;

  const { globalBlindLevel: level = 0, globalBlindRotation: rotation } = live;
  // Compared with undefined and null instead of tested for truth, because an angle of 0 is a
  // rotation like any other and must keep the bubbles visible.
  const canTurn = mode !== BlindConfigurationMode.NoRotations && rotation !== undefined && rotation !== null;
  return (
    <Panel display={getBlindImage(level)}>
      {canTurn && (
        <View style={gStyles.mb16}>
          <RotationBubbles mode={mode} angle={rotation} onSelect={GTBKeys.createSetGlobalBlindRotationPayload} />
        </View>
      )}
      <ControlRow>
        <ValueSlider
          label={t('BLINDS')}
          value={level}
          onMove={(globalBlindLevel) => change({ globalBlindLevel })}
          onRelease={GTBKeys.createSetGlobalBlindLevelPayload}
        />
        <ControlValue title={`${level}%`} />
        <AutomaticBubble
          mode={live.globalBlindLevelAutoMode}
          onPress={GTBKeys.createSetGlobalBlindLevelToAutoPayload}
        />
      </ControlRow>
      <GroupLink image="blinds" title={t('DISTECH_SET_BLINDS_INDIVIDUALLY')} onPress={goToGroupScreen} />
    </Panel>
  );
};
