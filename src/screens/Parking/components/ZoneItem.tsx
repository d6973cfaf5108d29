import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { capitalize } from '~/core/texts';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { describeOpenHours } from '../parkingTimes';
import type { ZoneOfDay } from '../useAvailableZones';
import { Card } from './Card';
import { DovraTag } from './DovraTag';

const stateKeys: Partial<Record<string, string>> = { full: 'FULL', not_working_day: 'DAY_OFF', closed: 'CLOSED' };

interface ZoneItemProps {
  zone: ZoneOfDay;
  onBookPress: (zone: ZoneOfDay) => void;
}

/** A zone of the parking as it stands today. */
export const ZoneItem = ({ zone, onBookPress }: ZoneItemProps) => {
  const isFree = zone.state === null;
  return (
    <Card>
      <View style={styles.head}>
        <PvText title={zone.name ?? ''} numberOfLines={1} style={[gStyles.text.bold18, gStyles.utils.flex1]} />
        <DovraTag
          hasDot
          label={capitalize(t(stateKeys[zone.state ?? ''] ?? 'AVAILABLE'))}
          dotColor={isFree ? color.status.green : color.status.red}
          backgroundColor={isFree ? color.lightGreen : color.lightRed}
          style={styles.tag}
        />
      </View>
      <PvText title={describeOpenHours(zone)} style={gStyles.text.gray14} />
      {isFree && <PvButton title={t('BOOK')} onPress={() => onBookPress(zone)} style={gStyles.mt8} />}
    </Card>
  );
};

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  tag: { minWidth: wx(96), minHeight: wx(22), justifyContent: 'center' },
});
