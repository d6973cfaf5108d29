/*
 * Shows the room's fan speed and queues the chosen speed, or the return to automatic, on
 * `GTBKeys`. Dragging changes the live copy alone, and a command follows on release.
 */
import { PvSpinner } from '~/components/PvSpinner';
import { ValueSlider } from '~/components/ValueSlider';
import type { GlobalConfiguration, GlobalLiveData } from '~/platform/kits/distech';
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
  // A step count of 0 stands for an analog fan: the slider then runs to 100 and 40 reads "40%".
  // With 3 steps it ends at 3 and the title is the bare step, such as "2". The bridge gets the
  // flag with each command, since the number alone doesn't tell which of the two is meant.
  const isAnalog = fanStepCount === 0;
  const speed = live.fanSpeed ?? 0;
  return (
    <Panel display={getFanImages(speed, fanStepCount)}>
      <ControlRow>
        <ValueSlider
          label={t('FAN')}
          value={speed}
          max={isAnalog ? 100 : fanStepCount}
          onMove={(fanSpeed) => change({ fanSpeed })}
          onRelease={(value) => GTBKeys.createSetFanSpeedPayload(value, isAnalog)}
        />
        <ControlValue title={isAnalog ? `${speed}%` : `${speed}`} />
        <AutomaticBubble
          mode={live.fanSpeedAutoMode}
          onPress={() => GTBKeys.createSetFanSpeedToAutoPayload(isAnalog)}
        />
      </ControlRow>
    </Panel>
  );
};
