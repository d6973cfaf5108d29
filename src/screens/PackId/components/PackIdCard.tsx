import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useAttempt } from '~/core/hooks';
import { wait } from '~/core/values';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { PackIdModuleBridge } from '../PackIdBridge';
import { getWays, maskValue, type ZoneSignal } from '../packIdRules';
import type { PackIdBadge } from '../packIdService';
import { SignalBars } from './SignalBars';

/** In milliseconds. A second tap within this time would disturb the reader. */
const readingTime = 1000;

const badgeIn = async ({ contactlessId, sdkZoneId }: ZoneSignal) => {
  if (!contactlessId || !sdkZoneId) return console.warn('Missing contactlessId or sdkZoneId');
  await PackIdModuleBridge.startTransaction(contactlessId, sdkZoneId);
  await wait(readingTime);
};

interface Props {
  badge: PackIdBadge;
  /** Of the reader that the badge is for. */
  signal: ZoneSignal;
}

export const PackIdCard = ({ badge: { zoneName, displayValue, type }, signal }: Props) => {
  const { attempt } = useAttempt();
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <PvText bold numberOfLines={1} title={zoneName ?? ''} style={styles.name} />
        <SignalBars level={signal.signalLevel} label={zoneName ?? ''} />
      </View>
      <PvText title={maskValue(displayValue ?? '')} style={gStyles.text.regular14} />
      <View style={[styles.row, styles.foot]}>
        <View style={styles.icons}>
          {getWays(type, IS_IOS).map(({ icon, name }) => (
            <PvImage key={icon} name={icon} size={wx(28)} aria-label={name} />
          ))}
        </View>
        {signal.buttonInRange && (
          <PvButton
            title={t('PACK_ID_PRESS_IN')}
            style={styles.button}
            onPress={() => void attempt(() => badgeIn(signal))}
          />
        )}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  card: {
    ...gStyles.utils.borderShadow,
    height: wx(155),
    justifyContent: 'space-between',
    padding: wx(16),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: wx(16) },
  /** Nothing moves when the button comes. */
  foot: { minHeight: 44 },
  name: { flex: 1 },
  icons: { flexDirection: 'row', gap: wx(8) },
  button: { flexShrink: 1, minHeight: 44, paddingHorizontal: wx(16) },
});
