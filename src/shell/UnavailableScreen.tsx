import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useCondo, useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** Stands in for a screen whose outside service this build doesn't know. */
export const UnavailableScreen = () => {
  const { primary } = useCondoColors();
  const { name } = useCondo();
  return (
    <View style={styles.page}>
      <PvImage name="building" size={64} color="primary" />
      {name ? (
        <PvText title={name} style={[gStyles.text.bold18, gStyles.text.center, { color: getTextColor(primary) }]} />
      ) : null}
      <PvText title={t('SCREEN_UNAVAILABLE')} style={[gStyles.text.gray14, gStyles.text.center]} />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(8), padding: wx(24) },
});
