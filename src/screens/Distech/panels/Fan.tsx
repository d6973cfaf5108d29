import { View } from 'react-native';
import { PvSlider } from '~/components/PvSlider';
import { PvSpinner } from '~/components/PvSpinner';
import type { GlobalConfiguration, GlobalLiveData } from '~/platform/kits/distech';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { AutomaticBubble } from '../components/AutomaticBubble';
import { GTBKeys } from '../link/GTBBridge';
import { ControlRow, ControlValue, Panel } from './Panel';
import { getFanImages } from './panelRules';
import { useLiveCopy } from './useLiveCopy';

interface Props {
  globalConfig?: GlobalConfiguration;
  globalLiveData?: GlobalLiveData;
}

export const Fan = ({ globalConfig, globalLiveData }: Props) => {
  const [live, change] = useLiveCopy(globalLiveData);
  if (!live || !globalConfig) return <PvSpinner visible />;

  const { fanStepCount } = globalConfig;
  const isAnalog = fanStepCount === 0;
  const speed = live.fanSpeed ?? 0;
  return (
    <Panel display={getFanImages(speed, fanStepCount)}>
      <ControlRow>
        <View style={gStyles.utils.flex1}>
          <PvSlider
            aria-label={t('FAN')}
            interval={[speed]}
            min={0}
            max={isAnalog ? 100 : fanStepCount}
            circleSize={28}
            barSize={6}
            onChange={([fanSpeed]) => change({ fanSpeed })}
            onReleaseChange={([value = 0]) => {
              change({ fanSpeed: value });
              GTBKeys.createSetFanSpeedPayload(value, isAnalog);
            }}
          />
        </View>
        <ControlValue title={isAnalog ? `${speed}%` : `${speed}`} />
        <AutomaticBubble
          mode={live.fanSpeedAutoMode}
          onPress={() => GTBKeys.createSetFanSpeedToAutoPayload(isAnalog)}
        />
      </ControlRow>
    </Panel>
  );
};
