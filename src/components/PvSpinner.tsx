import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { t } from '~/translations';

interface PvSpinnerProps extends ActivityIndicatorProps {
  visible?: boolean;
  /** Takes its place in the layout instead of covering its parent. */
  isRelative?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

export const PvSpinner = ({ visible, isRelative, containerStyle, ...indicatorProps }: PvSpinnerProps) => {
  const { primary } = useCondoColors();
  if (!visible) return null;
  return (
    <View style={[styles.container, !isRelative && styles.overlay, containerStyle]}>
      <ActivityIndicator size="large" color={primary} aria-label={t('LOADING')} {...indicatorProps} />
    </View>
  );
};

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  overlay: { ...StyleSheet.absoluteFill, zIndex: 10, elevation: 10 }, // buttons are raised as well
});
