/*
 * Lists the presets of a building below the values that the room has now. Those values become one
 * configuration object, which goes to the hook behind the presets and to each preset's card as
 * what to compare it with. A tap on a preset applies it, a long press opens a sheet that can
 * delete it, and the add button of the first card opens the alert for a name.
 */
import { useRef, useState } from 'react';
import { ScrollView } from 'react-native';
import { PvActionSheet, type PvActionSheetHandle } from '~/components/PvActionSheet';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import type { UuidProvider } from '~/platform/kits/distech';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ConfigurationCard } from './components/ConfigurationCard';
import { PresetNameAlert } from './components/PresetNameAlert';
import type { ControllerState } from './controllerData';
import type { ControllerDevice } from './link/bleEvent';
import { type ControllerPreset, createConfigObject } from './presetRules';
import { useRoomPresets } from './useRoomPresets';

interface ConfigListProps extends ControllerState, Pick<ScreenProps, 'componentId'> {
  connectedDevice?: ControllerDevice;
  IuuidProvider?: UuidProvider;
}

/** Saves the values of the room as a preset, and applies those of the building. */
const ConfigList = ({ componentId, connectedDevice, ...room }: ConfigListProps) => {
  const { id: condoId } = useCondo();
  // Built in the first render only. Live values that change while this screen is open don't alter
  // it, so the cards keep comparing with the same object that the hook was given.
  const [actualConfig] = useState(() =>
    createConfigObject(
      t('GTB_CUSTOM_VALUES'),
      connectedDevice,
      room.actionConfig,
      room.globalConfig,
      room.blindConfig,
      room.lightConfig,
      room.globalLiveConfig,
      room.blindLiveConfig,
      room.lightLiveConfig,
    ),
  );
  const building = useRoomPresets(condoId ?? '', componentId, actualConfig);
  const { presets, isLoading, isUpdating, naming, openNaming, apply, remove } = building;
  // One sheet serves all cards, so the preset that was pressed long is remembered here until its
  // delete action runs. The next long press replaces it.
  const [chosen, setChosen] = useState<ControllerPreset>();
  const sheet = useRef<PvActionSheetHandle>(null);
  // Has to stay below the hooks: returning earlier would change how many of them run between two
  // renders.
  if (isLoading) return <PvSpinner visible />;

  const choose = (preset: ControllerPreset) => {
    setChosen(preset);
    sheet.current?.show();
  };
  return (
    <PvPageContent iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView scrollEnabled={!isUpdating}>
        <PvHeader title={t('GTB_CREATE_PRESET_TITLE')} />
        <ConfigurationCard configToDisplay={actualConfig} isUpdating={isUpdating} onAddPress={openNaming} />
        {presets.length > 0 && <PvHeader title={t('GTB_PRESET_TITLE')} />}
        {presets.map((preset) => (
          <ConfigurationCard
            key={preset._id}
            configToDisplay={preset}
            configToCompare={actualConfig}
            isUpdating={isUpdating}
            onCardPress={apply}
            onCardLongPress={choose}
          />
        ))}
      </ScrollView>
      <PvSpinner visible={isUpdating} />
      <PresetNameAlert {...naming} />
      <PvActionSheet
        ref={sheet}
        header={t('REPLY_OPTION')}
        items={[{ label: t('DELETE'), action: () => chosen && remove(chosen) }]}
      />
    </PvPageContent>
  );
};
export default ConfigList;
