import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { wx } from '~/theme';

interface ControlButton {
  title: string;
  /** Whether it is what is set: then it is filled, else only outlined. A button that doesn't say is filled too. */
  isActive?: boolean;
  disabled?: boolean;
  onPress: () => unknown;
}

/** A row of commands, all as wide. */
export const ControlButtons = ({ buttons }: { buttons: readonly ControlButton[] }) => (
  <View style={styles.row}>
    {buttons.map(({ title, isActive, disabled, onPress }) => (
      <PvButton
        key={title}
        toggle={isActive !== undefined}
        selected={isActive}
        title={title}
        disabled={disabled}
        useDisabledStyle
        onPress={() => void onPress()}
        style={styles.button}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(12) },
  button: { flexGrow: 1, flexShrink: 1, flexBasis: 0, paddingHorizontal: wx(4) },
});
