import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { watchNetwork } from '~/platform/network';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** A short loss needs no message. */
const patience = 2000;

/** Stands in for what needs the network, and tries again by itself once that is back. */
export const PvNoInternet = ({ onRetry }: { onRetry?: () => void }) => {
  const { primary } = useCondoColors();
  const [isTold, setIsTold] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsTold(true), patience);
    return () => clearTimeout(timer);
  }, []);
  const retry = useEffectEvent(() => onRetry?.());
  useEffect(() => watchNetwork((isOnline) => isOnline && retry()), []);
  if (!isTold) return <PvSpinner visible />;
  return (
    <View style={styles.page}>
      <PvImage name="ble_no_connection" size={wx(260)} />
      <PvText title={t('NO_INTERNET')} style={[gStyles.text.bold18, gStyles.mv16]} />
      <PvText title={t('NO_INTERNET_WARN')} style={[gStyles.text.gray14, gStyles.text.center, gStyles.mh16]} />
      <PvButton
        title={t('RETRY')}
        onPress={onRetry}
        style={[styles.button, { borderColor: primary }]}
        textStyle={[gStyles.text.regular16, { color: getTextColor(primary) }]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  button: {
    marginTop: wx(24),
    paddingHorizontal: wx(24),
    paddingVertical: wx(8),
    borderWidth: 1,
    borderRadius: wx(25),
    backgroundColor: color.background.white,
  },
});
