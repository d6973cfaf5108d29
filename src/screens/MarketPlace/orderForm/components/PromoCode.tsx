import { type Ref, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { Condo } from '~/core/buildings';
import { getReductionText } from '~/core/money';
import { withLabel } from '~/core/texts';
import { PromoCodeEntry, type PromoCodeField, usePromoCodeCheck } from '~/screens/Booking';
import { wx } from '~/theme';
import type { OrderPromoCode } from '../orderAmounts';

export interface PromoCodeProps {
  condo: Pick<Condo, 'id' | 'currency'>;
  /** The service against which codes are checked. */
  resourceId: string;
  /** The one that is used. One that isn't valid yet is checked first. */
  promoCode?: OrderPromoCode;
  /** Told the accepted code, or nothing when none applies. */
  applyPromoCode: (code?: OrderPromoCode) => void;
  codeField?: Ref<PromoCodeField>;
  isLocked: boolean;
}

/** Asks for a promotional code, and checks it when the field is left. */
export const PromoCode = ({ condo, resourceId, promoCode, applyPromoCode, ...props }: PromoCodeProps) => {
  const { codeField, isLocked } = props;
  const [text, setText] = useState(promoCode?.valid ? '' : (promoCode?.code ?? ''));
  const checking = usePromoCodeCheck({
    ref: codeField,
    condoId: condo.id,
    itemId: resourceId,
    // What was typed before the field went away doesn't count.
    text: isLocked ? '' : text,
    applied: promoCode?.valid ? promoCode : undefined,
    onJudged(code) {
      if (code) setText('');
      applyPromoCode(code);
    },
  });
  const checkFirst = useEffectEvent(checking.check);
  useEffect(() => checkFirst(), []);

  if (isLocked && !promoCode) return null;
  return (
    <PromoCodeEntry
      text={text}
      onChangeText={setText}
      onFocus={checking.forget}
      checking={checking}
      applied={promoCode?.valid ? withLabel(promoCode.code, getReductionText(promoCode, condo.currency)) : undefined}
      onClear={() => applyPromoCode()}
      isLocked={isLocked}
      style={styles.section}
    />
  );
};

const styles = StyleSheet.create({ section: { paddingVertical: wx(8) } });
