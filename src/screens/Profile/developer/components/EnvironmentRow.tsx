/*
 * Shows one environment with its notes, as a radio button beside a button for editing. `describe`
 * turns the notes into one or two lines. The row keeps no state: both presses go to the parent,
 * and `isSelected` sets the tint and disables choosing the same environment again, while editing
 * stays possible.
 */
import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { color, gStyles, wx } from '~/theme';
import type { EnvironmentNotes } from '../environmentNotes';

interface EnvironmentRowProps {
  label: string;
  notes?: EnvironmentNotes;
  isSelected: boolean;
  onSelect: () => void;
  onEdit: () => void;
}

/**
 * Equal notes share one line; a mobile note 'QA' without a web note gives 'Mobile: QA' and
 * 'Angular: No custom info'. The prefixes also keep the two lines distinct, which matters as each
 * line is its own React key.
 */
const describe = ({ mobile, web }: EnvironmentNotes = {}) => {
  // `||` and not `??`, so that an emptied note reads like one that was never written.
  const [forMobile, forWeb] = [mobile, web].map((note) => note || 'No custom info');
  return forMobile === forWeb ? [forMobile] : [`Mobile: ${forMobile}`, `Angular: ${forWeb}`];
};

export const EnvironmentRow = ({ label, notes, isSelected, onSelect, onEdit }: EnvironmentRowProps) => {
  const { primary } = useCondoColors();
  return (
    <View style={[styles.row, isSelected && { backgroundColor: applyOpacityColor(primary) }]}>
      <PvTouchable
        role="radio"
        aria-checked={isSelected}
        disabled={isSelected}
        onPress={onSelect}
        style={[gStyles.utils.flex1, gStyles.p16]}
      >
        <PvText title={label} numberOfLines={1} style={gStyles.text.regular18} />
        {describe(notes).map((line) => (
          <PvText key={line} title={line} style={gStyles.text.gray16} />
        ))}
      </PvTouchable>
      <PvImageTouchable name="edit" size={wx(22)} onPress={onEdit} aria-label={`Edit ${label}`} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: wx(16),
    backgroundColor: color.background.white,
  },
});
