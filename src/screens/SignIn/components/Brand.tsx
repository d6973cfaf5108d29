/*
 * Stacks the logo above the application's name, which comes from the build information. The
 * caller's style is applied last, so it can override the centring or let the block fill spare
 * room.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { BuildInfo } from '~/core/config';
import { gStyles, wx } from '~/theme';

/** Whose application this is. */
export const Brand = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.brand, style]}>
    <PvImage name="logo_and_text" size={wx(120)} />
    <PvText title={BuildInfo.NAME} role="heading" style={gStyles.text.bold24} />
  </View>
);

const styles = StyleSheet.create({ brand: { alignItems: 'center', justifyContent: 'center' } });
