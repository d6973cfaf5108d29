/*
 * Shows the temperature of a room and lets a slider change the set point. The picture and the
 * slider read a local copy of the live data: a move changes that copy alone, the release sends the
 * set point to the room, and a report with new values replaces the copy. Once after mounting, a
 * set point outside the configured bounds is answered by sending the minimum.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { ValueDisc } from '~/components/ValueDisc';
import { ValueSlider } from '~/components/ValueSlider';
import { type GlobalConfiguration, type GlobalLiveData, TemperatureSetpointMode } from '~/platform/kits/distech';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { GTBKeys } from '../link/GTBBridge';
import { getUnit } from '../presetRules';
import { ControlRow, Panel } from './Panel';
import { getCorrection, getSetpointText, getSliderStep, writeDegrees } from './panelRules';
import { useLiveCopy } from './useLiveCopy';

interface Props {
  globalConfig?: GlobalConfiguration;
  globalLiveData?: GlobalLiveData;
}

export const Temperature = ({ globalConfig, globalLiveData }: Props) => {
  const [live, change] = useLiveCopy(globalLiveData);
  // With bounds of 16 and 28, a set point of 30 sends 16, and one of 28 sends nothing. Without
  // live data or a configuration there is no correction either. As an effect event it reads the
  // current values without making the effect depend on them.
  const correct = useEffectEvent(() => {
    const lowest = getCorrection(live?.temperatureSetpoint, globalConfig);
    if (lowest !== undefined) GTBKeys.createSetTemperatureSetpointPayload(lowest);
  });
  // The empty list keeps the check from running again on later renders, so it doesn't interfere
  // while the finger moves the slider.
  useEffect(() => correct(), []);
  // This return has to stay below the hooks, since React needs the same hooks in the same order on
  // every render.
  if (!live || !globalConfig) return <PvSpinner visible />;

  const { ambientTemperature, temperatureSetpoint: setpoint } = live;
  const { temperatureMinimumSetpoint: min, temperatureMaximumSetpoint: max } = globalConfig;
  const unit = getUnit(globalConfig.temperatureUnit);
  const isRelative = globalConfig.temperatureSetpointMode === TemperatureSetpointMode.Relative;
  return (
    <Panel
      display={
        <ValueDisc style={styles.disc}>
          {globalConfig.hasAmbiantTemperature && ambientTemperature !== undefined && (
            <View style={styles.ambient}>
              <PvText title={writeDegrees(ambientTemperature)} style={styles.degrees} />
              <PvText title={unit} style={gStyles.text.regular14} />
            </View>
          )}
          {setpoint !== undefined && (
            <PvText title={getSetpointText(setpoint, globalConfig)} style={gStyles.text.regular16} />
          )}
        </ValueDisc>
      }
    >
      <ControlRow>
        <PvText title={`${min} ${unit}`} style={gStyles.text.regular14} />
        <ValueSlider
          label={t('TEMP')}
          value={setpoint}
          min={min}
          max={max}
          step={getSliderStep(globalConfig.temperatureSetpointStep)}
          barColor={isRelative ? color.background.white : undefined}
          onMove={(temperatureSetpoint) => change({ temperatureSetpoint })}
          onRelease={GTBKeys.createSetTemperatureSetpointPayload}
        />
        <PvText title={`${max} ${unit}`} style={[gStyles.text.regular14, gStyles.mr8]} />
      </ControlRow>
    </Panel>
  );
};

const styles = StyleSheet.create({
  disc: { backgroundColor: color.customColor.washed },
  ambient: { flexDirection: 'row' },
  degrees: { ...gStyles.text.regular24, fontSize: wx(80), lineHeight: wx(96) },
});
