/*
 * Draws a means of payment in two forms: a tile to choose it and a line that explains it. Both
 * take the same `MeansLook`, which the caller fills in completely; nothing is decided here about
 * balances or rights. A tap only reports the id through `onToggle`, and the selection changes when
 * the caller passes new props.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { color, gStyles, wx } from '~/theme';
import type { Means } from '../paymentChoice';

/** A means of payment, "cb" being the card. */
export interface MeansLook {
  id: Means | 'cb';
  picture: string;
  label: string;
  detail: string;
  subDetail: string;
  /**
   * Not read by the tile or the detail: the caller has to filter by it before drawing.
   */
  isShown: boolean;
  isSelected: boolean;
  isDisabled: boolean;
}

interface MeansTileProps {
  means: MeansLook;
  isLocked: boolean;
  onToggle: (means: Means) => void;
}

/** Chooses a means, or leaves it out. */
export const MeansTile = ({ means, isLocked, onToggle }: MeansTileProps) => {
  const { id, picture, label, isSelected, isDisabled } = means;
  const { primary } = useCondoColors();
  const isCard = id === 'cb';
  // The card may be passed as selected all the time, so its border needs a further test. It is
  // dropped when the card is disabled because nothing is left to pay, but kept when the whole
  // choice is locked, as then the tile shows how the booking is paid. Other means keep their
  // border whenever they are selected.
  const isMarked = isSelected && (!isCard || !isDisabled || isLocked);
  const style = [styles.tile, isMarked && { borderColor: primary }, isDisabled && gStyles.utils.halfOpacity];
  const content = (
    <>
      <PvImage name={picture} size={wx(24)} />
      <PvText title={label} numberOfLines={2} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
    </>
  );
  // The card pays what is left, whatever else is chosen.
  if (isCard) return <View style={style}>{content}</View>;
  // Past the card's return `id` can only be a `Means`, which is what `onToggle` accepts.
  return (
    <PvTouchable
      role="checkbox"
      aria-checked={isSelected}
      disabled={isDisabled}
      onPress={() => onToggle(id)}
      style={style}
    >
      {content}
    </PvTouchable>
  );
};

/** Tells what a chosen means stands for, and how much there is of it. */
export const MeansDetail = ({ picture, detail, subDetail, isDisabled }: MeansLook) => (
  <View style={[styles.detail, isDisabled && gStyles.utils.halfOpacity]}>
    <PvImage name={picture} size={wx(24)} />
    <View style={gStyles.utils.flex1}>
      <PvText title={detail} style={gStyles.text.regular14} />
      <PvText title={subDetail} style={gStyles.text.gray12} />
    </View>
  </View>
);

/**
 * A basis of 45% puts two tiles in a row, as a third would need 135%. The remaining 10% leaves
 * room for the gap, and growing fills up what is left, so a lone last tile takes the full width.
 */
const styles = StyleSheet.create({
  tile: {
    flexGrow: 1,
    flexBasis: '45%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(8),
    minHeight: wx(56),
    paddingVertical: wx(8),
    paddingHorizontal: wx(12),
    borderWidth: 2,
    borderRadius: wx(8),
    borderColor: color.cardBorder,
  },
  detail: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
});
