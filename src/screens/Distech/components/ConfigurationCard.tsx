/*
 * Shows the name of a preset and one line for each value that `getPresetLines` finds in it, in
 * grey where the line isn't usable in the compared room. The callbacks decide what kind of card it
 * is: with `onCardPress` the whole card is a button, otherwise it is a plain view that can carry
 * an add button. `isUpdating` disables either button while a preset is applied.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getPresetLines } from '../presetLines';
import type { ControllerPreset } from '../presetRules';

interface Props {
  configToDisplay?: ControllerPreset;
  /** The room's current values: what the preset has that the room can't take is grey. */
  configToCompare?: ControllerPreset;
  /** A preset is being applied. */
  isUpdating: boolean;
  /**
   * Ignored when `onCardPress` is given, because that branch returns first.
   */
  onAddPress?: (config: ControllerPreset) => void;
  onCardPress?: (config: ControllerPreset) => void;
  /**
   * Works only along with `onCardPress`: the plain card has nothing that takes a long press.
   */
  onCardLongPress?: (config: ControllerPreset) => void;
}

/** The values of a preset. */
export const ConfigurationCard = ({ configToDisplay: config, configToCompare, isUpdating, ...actions }: Props) => {
  const { onAddPress, onCardPress, onCardLongPress } = actions;
  const { primary } = useCondoColors();
  // Must stay below `useCondoColors`: React needs the same hooks in each render, also when the
  // preset comes or goes.
  if (!config) return null;
  // Each line's image name is its React key, so two lines of one preset must not share an image.
  const content = (
    <>
      <PvText bold title={config._id} />
      {getPresetLines(config, configToCompare).map(({ image, text, isUsable }) => (
        <View key={image} style={styles.line}>
          <PvImage name={image} size={wx(24)} color={isUsable ? undefined : color.lightGray} />
          <PvText title={text} style={isUsable ? gStyles.text.regular14 : gStyles.text.gray14} />
        </View>
      ))}
    </>
  );
  if (onCardPress) {
    return (
      <PvTouchable
        disabled={isUpdating}
        onPress={() => onCardPress(config)}
        onLongPress={onCardLongPress && (() => onCardLongPress(config))}
        style={styles.card}
      >
        {content}
      </PvTouchable>
    );
  }
  return (
    <View style={styles.card}>
      {content}
      {onAddPress && (
        <PvTouchable
          disabled={isUpdating}
          aria-label={t('GTB_CREATE_PRESET_TITLE')}
          onPress={() => onAddPress(config)}
          style={styles.add}
        >
          <View style={[styles.disc, { backgroundColor: primary }]}>
            <PvImage name="add" size={wx(20)} color={getToneOn(primary)} />
          </View>
        </PvTouchable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    ...gStyles.utils.borderShadow,
    gap: wx(8),
    marginHorizontal: wx(16),
    marginBottom: wx(16),
    padding: wx(16),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  add: { position: 'absolute', right: wx(8), bottom: wx(8), padding: wx(4) },
  disc: { width: wx(36), height: wx(36), alignItems: 'center', justifyContent: 'center', borderRadius: wx(18) },
});
