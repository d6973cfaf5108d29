import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { openAddress } from '~/platform/linking';
import { gStyles, wx } from '~/theme';
import type { Detail } from './contactRules';

const Line = ({ icon, text }: Detail) => (
  <>
    <PvImage name={icon} size={wx(20)} />
    <PvText title={text} style={styles.text} />
  </>
);

/** How somebody can be reached, and where they belong. */
export const ContactDetails = ({ details }: { details: Detail[] }) =>
  details.map((detail) => {
    const { icon, address } = detail;
    return address ? (
      <PvTouchable key={icon} role="link" onPress={() => openAddress(address)} style={styles.line}>
        <Line {...detail} />
      </PvTouchable>
    ) : (
      <View key={icon} style={styles.line}>
        <Line {...detail} />
      </View>
    );
  });

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: wx(12), minHeight: 44 },
  text: { ...gStyles.text.regular14, flexShrink: 1, minWidth: 0 }, // a long address breaks, also in a browser
});
