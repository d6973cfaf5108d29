import { View } from 'react-native';
import { PvText } from '~/components/PvText';
import { gStyles } from '~/theme';

export const StatsHeader = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <View style={[gStyles.ph16, gStyles.pt24, gStyles.pb8]}>
    <PvText role="heading" title={title} style={gStyles.text.bold16} />
    <PvText title={subtitle} style={gStyles.text.gray14} />
  </View>
);
