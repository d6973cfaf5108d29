import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { ElevatedCard } from './ElevatedCard';
import { PvImage } from './PvImage';
import { PvText } from './PvText';

interface InfoAlertBoxProps {
  title?: string;
  text: string;
}

export const InfoAlertBox = ({ title, text }: InfoAlertBoxProps) => (
  <ElevatedCard>
    <View style={styles.row}>
      <PvImage name="alertFilled" size={wx(24)} style={styles.icon} />
      <View style={gStyles.utils.flex1}>
        {title ? <PvText title={title} style={[gStyles.text.bold16, gStyles.pb8]} /> : null}
        <PvText title={text} style={gStyles.text.regular14} />
      </View>
    </View>
  </ElevatedCard>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: wx(16), paddingRight: wx(16) },
  icon: { margin: wx(16) },
});
