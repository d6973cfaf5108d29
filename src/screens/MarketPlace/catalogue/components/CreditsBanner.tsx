import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { applyOpacityColor } from '~/core/colors';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** Offers credits, with which services can be paid. */
export const CreditsBanner = ({ onPress }: { onPress: () => void }) => {
  const { primary } = useCondoColors();
  return (
    <View style={styles.banner}>
      {/* The ground of the picture goes on under the words. */}
      <View style={[styles.words, { backgroundColor: applyOpacityColor(primary, 12) }]}>
        <PvText role="heading" title={t('MARKETPLACE__BANNER_TITLE')} style={gStyles.text.bold18} />
        <PvText title={t('MARKETPLACE__BANNER_SUBTITLE')} style={gStyles.text.regular14} />
        <PvButton title={t('MARKETPLACE__BANNER_OCCUPANT_CREDITS_BUY')} onPress={onPress} style={styles.button} />
      </View>
      <PvImage name="market_banner" resizeMode="cover" style={styles.picture} />
    </View>
  );
};

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', minHeight: wx(130) },
  words: { flex: 1, justifyContent: 'center', gap: wx(4), paddingVertical: wx(12), paddingLeft: wx(16) },
  button: { alignSelf: 'flex-start', marginTop: wx(4) },
  picture: { width: wx(130), height: 'auto', alignSelf: 'stretch' },
});
