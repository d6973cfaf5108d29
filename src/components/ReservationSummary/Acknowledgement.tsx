/*
 * Draws a checkbox beside a text whose second half is a link. It keeps no state: a press reports
 * the opposite of isGiven, and the mark changes only when the caller passes the new value.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvCheckbox } from '../PvCheckbox';
import { LinkedText } from '../PvText/LinkedText';

interface AcknowledgementProps {
  isGiven: boolean;
  onChange: (isGiven: boolean) => void;
  /** Opens the policy. */
  onOpen: () => void;
  textStyle?: StyleProp<TextStyle>;
}

/** The mark by which people say that they have read the privacy policy. */
export const Acknowledgement = ({ isGiven, onChange, onOpen, textStyle }: AcknowledgementProps) => {
  // Both parts are joined with nothing between them, so any space has to be in the translations.
  // The link starts where the first part ends: after 20 characters, at 20.
  const [text, link] = [t('PRIVACY_POLICY1'), t('PRIVACY_POLICY2')];
  return (
    <View style={styles.row}>
      <PvCheckbox checked={isGiven} aria-label={`${text}${link}`} onPress={() => onChange(!isGiven)} />
      <LinkedText
        pieces={[
          { text, start: 0 },
          { text: link, start: text.length, onPress: onOpen },
        ]}
        linkStyle={styles.link}
        style={[gStyles.text.regular14, gStyles.utils.flex1, textStyle]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  link: { color: color.text.lightRed },
});
