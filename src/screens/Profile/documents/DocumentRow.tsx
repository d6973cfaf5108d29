import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface DocumentRowProps {
  title: string;
  date: string;
  /** The building that it belongs to. */
  place: string;
  disabled?: boolean;
  /** Missing for a kind of file that doesn't open. */
  onPress?: () => void;
}

const Detail = ({ icon, text }: { icon: string; text: string }) => (
  <View style={styles.detail}>
    <PvImage name={icon} size={wx(16)} />
    <PvText title={text} numberOfLines={1} style={[gStyles.text.regular12, gStyles.utils.flexShrink1]} />
  </View>
);

export const DocumentRow = ({ title, date, place, disabled, onPress }: DocumentRowProps) => (
  <PvArrowContainer paddingHorizontal={16} paddingVertical={12} disabled={disabled} onPress={onPress}>
    <View style={styles.content}>
      <View style={styles.heading}>
        <PvText title={title} numberOfLines={2} style={[gStyles.text.bold14, gStyles.utils.flexShrink1]} />
        <PvText title={date} numberOfLines={1} style={[gStyles.text.gray12, styles.date]} />
      </View>
      {place ? <Detail icon="building" text={place} /> : null}
      <Detail icon="attachment" text={`1 ${t('ATTACHMENT')}`} />
    </View>
  </PvArrowContainer>
);

const styles = StyleSheet.create({
  content: { flex: 1, gap: wx(4) },
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: wx(8) },
  date: { flexShrink: 0 },
  detail: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
