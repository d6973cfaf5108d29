import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';

interface PanelProps {
  /** The name of a picture that shows what is set, or a drawing of its own. */
  display: string | ReactNode;
  children: ReactNode;
}

/** What is set in a room, and the controls below it. */
export const Panel = ({ display, children }: PanelProps) => (
  <View style={gStyles.utils.flex1}>
    <View style={styles.display}>
      {typeof display === 'string' ? <PvImage name={display} style={styles.picture} /> : display}
    </View>
    <View style={styles.controls}>{children}</View>
  </View>
);

/** The row of a panel's main control. */
export const ControlRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

/** What a slider is set to. */
export const ControlValue = ({ title }: { title: string }) => (
  <PvText title={title} numberOfLines={1} style={[gStyles.text.bold16, styles.value]} />
);

interface GroupLinkProps {
  image: string;
  title: string;
  onPress: () => void;
}

/** Leads to the groups, which can be set one by one. */
export const GroupLink = ({ image, title, onPress }: GroupLinkProps) => (
  <PvArrowContainer borderTop hideBorder paddingHorizontal={16} style={styles.link} onPress={onPress}>
    <View style={styles.linkText}>
      <PvImage name={image} size={wx(24)} />
      <PvText title={title} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
    </View>
  </PvArrowContainer>
);

const styles = StyleSheet.create({
  display: { flex: 3, alignItems: 'center', justifyContent: 'center', padding: wx(16) },
  picture: { width: wx(260), height: '100%', maxHeight: wx(260) },
  controls: { flexGrow: 1, justifyContent: 'flex-end', alignItems: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: wx(8),
    minHeight: wx(56),
    marginHorizontal: wx(16),
    marginBottom: wx(16),
    paddingLeft: wx(16),
    paddingRight: wx(8),
    borderRadius: wx(28),
    backgroundColor: color.lightGray,
  },
  value: { minWidth: wx(44), textAlign: 'right' },
  link: { alignSelf: 'stretch' },
  linkText: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
