import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';

interface IncidentHeaderProps {
  icon: string;
  text: string;
}

/** One fact about an incident, such as its date or its place. */
export const IncidentHeader = ({ icon, text }: IncidentHeaderProps) => (
  <View style={styles.row}>
    <PvImage name={icon} size={wx(16)} />
    <PvText title={text} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
  </View>
);

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: wx(8) } });
