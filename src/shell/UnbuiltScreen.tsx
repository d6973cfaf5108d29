import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** Stands in for every screen that has no drawn part yet. */
export const UnbuiltScreen = () => (
  <View style={styles.page}>
    <PvText title={t('SCREEN_NOT_BUILT')} style={[gStyles.text.gray14, gStyles.text.center]} />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: wx(24) },
});
