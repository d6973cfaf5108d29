import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { color, wx } from '~/theme';

interface ContactButton {
  icon: string;
  label: string;
  /** The building's colour unless told otherwise. */
  tone?: string;
  disabled: boolean;
  onPress: () => void;
}

/** The round buttons to write and to call; those that there are no means for come as false. */
export const ContactButtons = ({ buttons }: { buttons: (ContactButton | false)[] }) => {
  const { primary } = useCondoColors();
  const shown = buttons.filter((button) => button !== false);
  if (shown.length === 0) return null;
  return (
    <View style={styles.row}>
      {shown.map(({ icon, label, tone = primary, disabled, onPress }) => {
        const backgroundColor = disabled ? color.inactive : tone;
        return (
          <PvTouchable
            key={icon}
            aria-label={label}
            disabled={disabled}
            onPress={onPress}
            style={[styles.button, { backgroundColor }]}
          >
            <PvImage name={icon} size={wx(24)} color={getToneOn(backgroundColor)} />
          </PvTouchable>
        );
      })}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: wx(24), marginTop: wx(8) },
  button: { width: wx(56), height: wx(56), alignItems: 'center', justifyContent: 'center', borderRadius: wx(28) },
});
