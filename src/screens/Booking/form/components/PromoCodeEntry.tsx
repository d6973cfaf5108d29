/*
 * Lays out the promo code section: the input, the spinner, a failure with its retry, a refusal,
 * and the code in force. It holds no state: the typed text comes from the parent, and the course
 * of the check comes from `usePromoCodeCheck` through `checking`. The accepted code is shown apart
 * from the input, so both can be seen at once when they differ.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { usePromoCodeCheck } from '../promoCodeCheck';

interface PromoCodeEntryProps {
  text: string;
  onChangeText: (text: string) => void;
  onFocus?: () => void;
  checking: ReturnType<typeof usePromoCodeCheck>;
  /** The code that counts, with what it takes off. */
  applied?: string;
  /** Takes that code back, where this is possible. */
  onClear?: () => void;
  /**
   * Takes away the input and the cross but not the code in force, which remains readable.
   */
  isLocked: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The field of a promotional code, what became of the typed one, and the one that counts. */
export const PromoCodeEntry = ({ checking, applied, onClear, isLocked, style, ...field }: PromoCodeEntryProps) => {
  // `check` serves both leaving the field and the retry button. A failure and a refusal are
  // different outcomes: the first says that no judgement was reached and offers to repeat, the
  // second is the judgement itself. While a check runs, the input is read-only and the cross is
  // disabled, so the code can't change under it.
  const { isChecking, hasFailed, refusal, check } = checking;
  return (
    <View style={[styles.section, style]}>
      <PvText role="heading" title={t('PROMO_CODE')} style={gStyles.text.bold14} />
      {!isLocked && (
        <PvTextInput
          aria-label={t('PROMO_CODE')}
          placeholder={t('INSERT_PROMO')}
          value={field.text}
          onChangeText={field.onChangeText}
          onFocus={field.onFocus}
          onBlur={check}
          // A code typed meanwhile would never be checked.
          readOnly={isChecking}
          autoCapitalize="none"
          clearButtonMode="while-editing"
          returnKeyType="done"
        />
      )}
      <PvSpinner visible={isChecking} size="small" />
      {hasFailed && <LoadFailure isFooter onRetry={check} />}
      {refusal ? <PvText role="alert" title={refusal} style={styles.refused} /> : null}
      {applied && (
        <View style={styles.applied}>
          <PvText role="status" title={applied} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
          {!isLocked && onClear && (
            <PvImageTouchable name="closeCircleRed" aria-label={t('CLEAR')} disabled={isChecking} onPress={onClear} />
          )}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: wx(8) },
  refused: { ...gStyles.text.regular14, color: color.text.lightRed },
  applied: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
});
