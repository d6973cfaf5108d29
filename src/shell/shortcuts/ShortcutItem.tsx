import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '~/components/designSystem/Icon';
import { Label } from '~/components/designSystem/Label';
import { PvTouchable } from '~/components/PvTouchable';
import { PaleSkeleton } from '~/components/Skeleton';
import { wx } from '~/theme';
import { radius, space, themeColor } from '~/theme/design';

interface ShortcutItemProps {
  icon?: IconName;
  title: string;
  /** A token of the design system. */
  color?: string | null;
  onPress: () => void;
}

/** A tile of the home screen's row. */
export const ShortcutItem = ({ icon, title, color, onPress }: ShortcutItemProps) => (
  <PvTouchable style={styles.tile} onPress={onPress} aria-label={title}>
    <View style={[styles.picture, { backgroundColor: themeColor(color || 'avatar-tint-10') }]}>
      <Icon name={icon} color="base" />
    </View>
    <Label size="xs" color="text-dark" numberOfLines={2} maxFontSizeMultiplier={1.2} style={styles.title}>
      {title}
    </Label>
  </PvTouchable>
);

export const ShortcutPlaceholder = () => (
  <View style={styles.tile}>
    <PaleSkeleton style={styles.picture} />
    <PaleSkeleton style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  tile: { width: space(20), alignItems: 'center', gap: space(0.5) },
  picture: {
    width: space(16),
    height: space(16),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: '#FFF',
    borderRadius: radius('l'),
  },
  title: { textAlign: 'center' },
  line: { width: wx(50), height: wx(4), marginTop: wx(4) },
});
