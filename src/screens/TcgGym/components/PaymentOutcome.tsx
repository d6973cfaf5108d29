import { StyleSheet, View } from 'react-native';
import { LiveView } from '~/components/LiveView';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

export const PaymentOutcome = ({ isPaid }: { isPaid: boolean }) => {
  const text = t(isPaid ? 'TCG__PAYMENT_SUCCESSFUL' : 'TCG__PAYMENT_UNSUCCESSFUL');
  return (
    <LiveView role="status" text={text} style={styles.page}>
      <View style={[styles.disc, { backgroundColor: isPaid ? color.status.green : color.status.red }]}>
        <PvImage name={isPaid ? 'tick' : 'closeCircle'} size={wx(48)} color={color.text.whiteText} />
      </View>
      <PvText title={text} style={[gStyles.text.bold18, gStyles.text.center]} />
    </LiveView>
  );
};

const styles = StyleSheet.create({
  page: { ...gStyles.utils.flexCenter, flex: 1, gap: wx(16), padding: wx(16) },
  disc: { ...gStyles.utils.flexCenter, width: wx(120), height: wx(120), borderRadius: wx(60) },
});
