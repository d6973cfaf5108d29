import { useState } from 'react';
import { PvHeader } from '~/components/PvHeader';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { getCurrencyWord } from '~/core/money';
import { capitalize } from '~/core/texts';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { t } from '~/translations';
import { ChoiceLine } from './components/ChoiceLine';
import { cleanDecimal } from './promoCodeRules';
import type { PromoPack } from './promoCodesService';

type Discount = Pick<PromoPack, 'discount' | 'discountType'>;

interface PromoCodeDiscountProps extends Discount, Pick<ScreenProps, 'componentId' | 'setButtons'> {
  onSave: (discount: Discount) => void;
}

/** How much a code takes off. */
const PromoCodeDiscountScreen = ({ onSave, componentId, setButtons, ...stored }: PromoCodeDiscountProps) => {
  const { currency } = useCondo();
  const [text, setText] = useState(stored.discount ? `${stored.discount}` : '');
  const [discountType, setDiscountType] = useState(stored.discountType);
  const discount = Number(text);
  const save = () => {
    onSave({ discount, discountType });
    return popScreen(componentId);
  };
  useDoneButton(setButtons, save, { value: t('SAVE'), disabled: !(discount > 0 && discountType) });

  return (
    <PvPageContent border>
      <PvInputRowLabel
        label={t('DISCOUNT_VALUE')}
        required
        placeholder={t('DISCOUNT_PLACEHOLDER')}
        value={text}
        onChangeText={(typed) => setText(cleanDecimal(typed))}
      />
      <PvHeader title={capitalize(t('PER'))} required />
      <ChoiceLine
        title={capitalize(getCurrencyWord(currency))}
        isChosen={discountType === 'euro'}
        onPress={() => setDiscountType('euro')}
      />
      <ChoiceLine
        title={t('PERCENTS')}
        isChosen={discountType === 'percent'}
        onPress={() => setDiscountType('percent')}
      />
    </PvPageContent>
  );
};
export default PromoCodeDiscountScreen;
