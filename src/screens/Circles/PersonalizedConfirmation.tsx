import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { dismissAllModals, popToRoot } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

const close = async () => {
  await dismissAllModals();
  await popToRoot();
};

/** Thanks for a personalised request. */
const PersonalizedConfirmation = () => (
  <PvPageContent border style={gStyles.utils.mainBackground}>
    <View style={styles.thanks}>
      <View style={styles.circle}>
        <PvImage name="tick" size={wx(48)} color={color.text.whiteText} />
      </View>
      <PvText role="heading" title={t('CIRCLES__PERSONALIZED_THANK_YOU')} style={gStyles.text.bold20} />
      <PvText title={t('CIRCLES__PERSONALIZED_EMAIL')} style={[gStyles.text.regular16, gStyles.text.center]} />
    </View>
    <PvButton title={t('CIRCLES__PERSONALIZED_CLOSE')} onPress={() => void close()} style={styles.button} />
  </PvPageContent>
);
export default PersonalizedConfirmation;

const styles = StyleSheet.create({
  thanks: { ...gStyles.utils.flexCenter, flex: 1, gap: wx(16), padding: wx(16) },
  circle: {
    ...gStyles.utils.flexCenter,
    width: wx(120),
    height: wx(120),
    borderRadius: wx(60),
    backgroundColor: color.status.green,
  },
  button: { margin: wx(16) },
});
