import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvFormSectionTitle } from './PvFormSectionTitle';

interface AskConsentProps {
  consentToAsk: string;
  selected?: boolean;
  onSelect: (doesConsent: boolean) => void;
}

const answers = [
  { value: true, label: t('YES') },
  { value: false, label: t('NO') },
];

export const AskConsent = ({ consentToAsk, selected, onSelect }: AskConsentProps) => (
  <View role="radiogroup" aria-label={consentToAsk} style={styles.question}>
    <PvFormSectionTitle required title={consentToAsk} />
    <View style={styles.answers}>
      {answers.map(({ value, label }) => (
        <PvTouchable
          key={label}
          role="radio"
          aria-checked={selected === value}
          onPress={() => onSelect(value)}
          style={styles.answer}
        >
          <PvImage name={selected === value ? 'radioOn' : 'radioOff'} size={wx(24)} />
          <PvText title={label} style={gStyles.text.regular14} />
        </PvTouchable>
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  question: gStyles.pb16,
  answers: { flexDirection: 'row', gap: wx(24) },
  answer: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44, minWidth: 44 },
});
