import { type Ref, useState } from 'react';
import { getReductionText, resaNumberFormat } from '~/core/money';
import { withLabel } from '~/core/texts';
import type { AppliedPromoCode } from '../../prices/priceTypes';
import { type PromoCodeField, usePromoCodeCheck } from '../promoCodeCheck';
import { PromoCodeEntry } from './PromoCodeEntry';

export interface PromoCodeProps {
  condo: { id?: string | null; currency?: string | null };
  resourceId: string;
  /** The one that counts. */
  promoCode?: AppliedPromoCode;
  /** That of a booking that is changed: it can't be removed. */
  alreadyAppliedPromoCode?: AppliedPromoCode | null;
  /** Told the accepted code, or nothing when none counts any more. */
  applyPromoCode: (code?: AppliedPromoCode) => void;
  codeField?: Ref<PromoCodeField>;
  isLocked: boolean;
}

/** Asks for a promo code, and checks it when the field is left. */
export const PromoCode = ({ condo, resourceId, promoCode, applyPromoCode, codeField, ...props }: PromoCodeProps) => {
  const { alreadyAppliedPromoCode, isLocked } = props;
  const [text, setText] = useState((promoCode?.valid && promoCode.code) || '');
  const checking = usePromoCodeCheck({
    ref: codeField,
    condoId: condo.id,
    itemId: resourceId,
    text,
    applied: promoCode,
    onJudged: applyPromoCode,
  });
  const change = (typed: string) => {
    setText(typed);
    if (typed.trim()) return;
    checking.forget();
    applyPromoCode();
  };

  return (
    <PromoCodeEntry
      text={text}
      onChangeText={change}
      checking={checking}
      applied={
        promoCode?.valid
          ? withLabel(promoCode.code ?? '', getReductionText(promoCode, condo.currency, resaNumberFormat))
          : undefined
      }
      onClear={alreadyAppliedPromoCode ? undefined : () => change('')}
      isLocked={isLocked}
    />
  );
};
