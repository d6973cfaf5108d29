/*
 * Draws one person as a row with a round checkbox. The row doesn't remember whether it is ticked:
 * a press only calls the handler, and the tick changes when the parent passes another value for
 * selected.
 */
import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { getUserName } from '~/core/people';
import type { VecosUserFragment } from '~/graphql';
import { gStyles, wx } from '~/theme';

interface VecosSharingListItemProps {
  /**
   * Its dovraUser can be null; getUserName is then given undefined.
   */
  vecosUser: VecosUserFragment;
  /** May open the locker. */
  selected: boolean;
  onPress: () => void;
}

export const VecosSharingListItem = ({ vecosUser, selected, onPress }: VecosSharingListItemProps) => {
  const { primary } = useCondoColors();
  return (
    <PvTouchable role="checkbox" aria-checked={selected} onPress={onPress} style={styles.row}>
      <View style={[styles.mark, selected && { borderColor: primary, backgroundColor: primary }]}>
        {selected && <PvImage name="tickWhite" size={wx(20)} color={getToneOn(primary)} />}
      </View>
      <PvText title={getUserName(vecosUser.dovraUser ?? undefined)} numberOfLines={1} style={styles.name} />
    </PvTouchable>
  );
};

/**
 * The mark keeps its size with or without the tick, so names stay aligned. The name takes the
 * width that is left, on one line, and the row may grow beyond 52 but not shrink below it.
 */
const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    minHeight: 52,
    paddingHorizontal: wx(16),
  },
  mark: {
    ...gStyles.border.bordered,
    width: wx(28),
    height: wx(28),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(14),
  },
  name: { ...gStyles.text.regular14, flex: 1 },
});
