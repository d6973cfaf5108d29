/*
 * Lets a user type a promo code, has the server judge it on blur, and shows either the reduction
 * or a refusal. The typed text and the last judged code are separate states: the text changes with
 * each key, the judged code when an answer comes or the code is removed. Both changes go to the
 * parent as well, so its price can follow. A check that fails leaves the judged code alone and
 * offers a retry with the same text.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { getCurrencyWord, resaNumberFormat } from '~/core/money';
import { toWord } from '~/core/texts';
import { validatePromoCode } from '~/server/companyService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { AppliedPromoCode } from '../priceTypes';

export interface PromoCodeProps {
  condo: { id?: string | null; currency?: string | null };
  resourceId: string;
  /** That of a booking that is changed: it can't be removed. */
  alreadyAppliedPromoCode?: AppliedPromoCode | null;
  /** Told each code that the server has judged, and nothing when the code was removed. */
  applyPromoCode: (check?: AppliedPromoCode) => void;
  /** Told when a check begins and ends: until then the price isn't known. */
  onCheck?: (isChecking: boolean) => void;
  isLocked: boolean;
}

/**
 * Words the reduction by its kind: a promo of 5 in GBP reads "5.00 pounds", while a percentage
 * takes the word for percents and ignores the currency. An amount of 1 or less asks for the other
 * form of the currency's word.
 */
const describeReduction = ({ promo, isPercent }: AppliedPromoCode, currency?: string | null) =>
  t('VALID_PROMO_CODE', {
    AMOUNT: resaNumberFormat(promo),
    UNIT: isPercent ? toWord(t('PERCENTS')) : getCurrencyWord(currency, promo > 1),
  });

/** Asks for a promo code, and checks it when the field is left. */
export const PromoCode = ({ condo, resourceId, applyPromoCode, onCheck, isLocked, ...props }: PromoCodeProps) => {
  const { alreadyAppliedPromoCode } = props;
  // The code passed in is read at mount and not followed afterwards; it also fills the field
  // below.
  const [applied, setApplied] = useState(alreadyAppliedPromoCode ?? undefined);
  const [text, setText] = useState(applied?.code ?? '');
  const [isChecking, setIsChecking] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);

  // Keeps the local state and the parent's in step, so every change of the judged code has to go
  // through here.
  const apply = (check?: AppliedPromoCode) => {
    setApplied(check);
    applyPromoCode(check);
  };
  const remove = () => {
    setText('');
    setHasFailed(false);
    apply();
  };
  const check = async () => {
    const code = text.trim();
    // A blank field, or one with just spaces, counts as a removal: no call is made and `onCheck`
    // stays silent.
    if (!code) return remove();
    setHasFailed(false);
    setIsChecking(true);
    onCheck?.(true);
    const answer = await validatePromoCode(condo.id ?? '', resourceId, code);
    setIsChecking(false);
    onCheck?.(false);
    // A refused code is an answer too and is applied with `valid` false; a missing answer means
    // that the check itself failed. The trimmed code is added because the messages show it.
    if (answer) apply({ ...answer, code });
    else setHasFailed(true);
  };

  return (
    <View style={styles.section}>
      <PvText role="heading" title={t('PROMO_CODE')} style={gStyles.text.bold14} />
      {!isLocked && (
        <PvTextInput
          aria-label={t('PROMO_CODE')}
          placeholder={t('INSERT_PROMO')}
          value={text}
          onChangeText={setText}
          onBlur={check}
          // A code typed meanwhile would never be checked.
          readOnly={isChecking}
          autoCapitalize="none"
          clearButtonMode="while-editing"
          returnKeyType="done"
        />
      )}
      {isChecking && <PvSpinner visible isRelative size="small" />}
      {hasFailed && <LoadFailure isFooter onRetry={check} />}
      {applied?.code && !applied.valid ? (
        <PvText role="alert" title={t('WRONG_PROMO_CODE', { PROMOCODE: applied.code })} style={styles.wrong} />
      ) : null}
      {applied?.valid && (
        <View style={styles.valid}>
          <PvText
            aria-live="polite"
            title={`${applied.code}: ${describeReduction(applied, condo.currency)}`}
            style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
          />
          {!isLocked && !alreadyAppliedPromoCode && (
            <PvImageTouchable name="closeCircleRed" aria-label={t('CLEAR')} disabled={isChecking} onPress={remove} />
          )}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: wx(8) },
  wrong: { ...gStyles.text.regular14, color: color.text.lightRed },
  valid: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
});
