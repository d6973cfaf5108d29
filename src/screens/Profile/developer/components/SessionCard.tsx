import { StyleSheet, View } from 'react-native';
import { ElevatedCard } from '~/components/ElevatedCard';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvText } from '~/components/PvText';
import type { PortalSession } from '~/core/regions';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface SessionCardProps {
  session: PortalSession;
  onSwitch: () => void;
  onRemove: () => void;
}

const Detail = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.row}>
    <PvImage name={icon} size={wx(16)} />
    <PvText title={text} style={gStyles.text.gray14} />
  </View>
);

export const SessionCard = ({ session: { username, userId, email, role }, onSwitch, onRemove }: SessionCardProps) => (
  <ElevatedCard style={gStyles.ph8}>
    <View style={gStyles.p16}>
      <View style={[styles.row, styles.heading]}>
        <PvText role="heading" title={username} style={gStyles.text.bold16} />
        <PvImageTouchable
          name="trash"
          color={color.text.lightRed}
          onPress={onRemove}
          aria-label={`${t('DELETE')} ${email}`}
        />
      </View>
      <Detail icon="key" text={userId} />
      <Detail icon="mail" text={email} />
      <Detail icon="settings" text={role} />
      <PvButton flatError title="Switch" onPress={onSwitch} aria-label={`Switch to ${email}`} />
    </View>
  </ElevatedCard>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8), marginBottom: wx(4) },
  heading: { justifyContent: 'space-between', marginBottom: wx(8) },
});
