import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import type { Condo } from '~/core/buildings';
import { getCurrencyWord } from '~/core/money';
import { numberFormat, toWord, withLabel } from '~/core/texts';
import { validatePromoCode } from '~/server/companyService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { OrderPromoCode } from '../orderAmounts';

export interface PromoCodeProps {
  condo: Pick<Condo, 'id' | 'currency'>;
  /** The service against which codes are checked. */
  resourceId: string;
  /** The one that is used. One that isn't valid yet is checked first. */
  promoCode?: OrderPromoCode;
  /** Told the accepted code, or nothing when none applies. */
  applyPromoCode: (code?: OrderPromoCode) => void;
  /** Told when a check begins and ends: until then the price isn't known. */
  onCheck: (isChecking: boolean) => void;
  isLocked: boolean;
}

const describe = ({ code, promo, isPercent }: OrderPromoCode, currency: Condo['currency']) => {
  const unit = isPercent ? toWord(t('PERCENTS')) : getCurrencyWord(currency, promo > 1);
  return withLabel(code, t('VALID_PROMO_CODE', { AMOUNT: numberFormat(promo), UNIT: unit }));
};

/** Asks for a promotional code, and checks it when the field is left. */
export const PromoCode = ({ condo, resourceId, promoCode, applyPromoCode, onCheck, isLocked }: PromoCodeProps) => {
  const [text, setText] = useState(promoCode?.valid ? '' : (promoCode?.code ?? ''));
  const [refused, setRefused] = useState('');
  const [isChecking, setIsChecking] = useState(false);

  const check = async () => {
    const code = text.trim();
    if (!code) return;
    setIsChecking(true);
    onCheck(true);
    const answer = await validatePromoCode(condo.id ?? '', resourceId, code);
    setIsChecking(false);
    onCheck(false);
    const isValid = answer?.valid === true;
    if (isValid) setText('');
    else setRefused(code);
    applyPromoCode(isValid ? { ...answer, code } : undefined);
  };
  useEffect(() => {
    if (promoCode && !promoCode.valid) void check();
  }, []);

  if (isLocked && !promoCode) return null;
  return (
    <View style={styles.section}>
      <PvText role="heading" title={t('PROMO_CODE')} style={gStyles.text.bold14} />
      {!isLocked && (
        <PvTextInput
          aria-label={t('PROMO_CODE')}
          placeholder={t('INSERT_PROMO')}
          value={text}
          onChangeText={setText}
          onFocus={() => setRefused('')}
          onBlur={check}
          // A code typed meanwhile would never be checked.
          readOnly={isChecking}
          autoCapitalize="none"
          clearButtonMode="while-editing"
          returnKeyType="done"
        />
      )}
      <PvSpinner visible={isChecking} size="small" />
      {refused ? (
        <PvText role="alert" title={t('WRONG_PROMO_CODE', { PROMOCODE: refused })} style={styles.refused} />
      ) : null}
      {promoCode?.valid && (
        <View style={styles.valid}>
          <PvText
            aria-live="polite"
            title={describe(promoCode, condo.currency)}
            style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
          />
          {!isLocked && (
            <PvImageTouchable
              name="closeCircleRed"
              aria-label={t('CLEAR')}
              disabled={isChecking}
              onPress={() => applyPromoCode()}
            />
          )}
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  section: { gap: wx(8), paddingVertical: wx(8) },
  refused: { ...gStyles.text.regular14, fontStyle: 'italic', color: color.text.lightRed },
  valid: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
});
