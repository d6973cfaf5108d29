import { StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { VeveviDAccessPoint } from '../vevevidService';

interface AccessPointRowProps extends Pick<VeveviDAccessPoint, 'location'> {
  isLast: boolean;
  onUnlock: () => void;
}

export const AccessPointRow = ({ location, isLast, onUnlock }: AccessPointRowProps) => {
  const { name, address } = location ?? {};
  const place = [address?.street, address?.zipCode].filter(Boolean).join(', ');
  return (
    <View style={[styles.row, gStyles.border.top, isLast && gStyles.border.bottom]}>
      <View style={styles.texts}>
        {name ? <PvText bold title={name} numberOfLines={1} /> : null}
        {place ? <IconLine icon="location" text={place} numberOfLines={1} /> : null}
        {address?.streetComp ? <IconLine icon="key" text={address.streetComp} numberOfLines={1} /> : null}
      </View>
      <PvButton
        borderFlat
        title={t('UNLOCK')}
        aria-label={[t('UNLOCK'), name].filter(Boolean).join(', ')}
        onPress={onUnlock}
        style={styles.button}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(16), padding: wx(16) },
  texts: { flex: 1, gap: wx(4) },
  button: { paddingHorizontal: wx(16) },
});
