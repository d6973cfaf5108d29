import { StyleSheet, View } from 'react-native';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';

export const EmptyState = () => (
  <View style={styles.container}>
    <PvImage name="noResult" size={wx(96)} />
    <PvText title={t('NO_DATA_IN_FILTER_SUBTITLE')} style={styles.text} />
  </View>
);

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(8), padding: wx(16) },
  text: { ...gStyles.text.gray14, textAlign: 'center' },
});
