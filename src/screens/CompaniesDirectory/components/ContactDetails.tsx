import { StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { DetailLine } from '../detailLines';

/** A section of facts, each with its icon. */
export const ContactDetails = ({ lines }: { lines: DetailLine[] }) => (
  <View>
    <PvHeader title={t('CONTACT_DETAILS')} />
    {lines.map(({ icon, text }, place) => (
      <View key={`${icon} ${text}`} style={[styles.line, place < lines.length - 1 && gStyles.border.bottom]}>
        <PvImage name={icon} size={wx(24)} color={color.text.lightDark} />
        <PvText title={text} selectable style={styles.text} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(12), marginHorizontal: wx(16), paddingVertical: wx(12) },
  text: { ...gStyles.text.regular14, flexShrink: 1, minWidth: 0 }, // a long address breaks, also in a browser
});
