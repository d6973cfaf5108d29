import { useState } from 'react';
import { PvHeader } from '~/components/PvHeader';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSwitch } from '~/components/PvSwitch';
import { capitalize } from '~/core/texts';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { t } from '~/translations';
import { ChoiceLine } from './components/ChoiceLine';
import { readLimit } from './promoCodeRules';
import type { PromoPack } from './promoCodesService';

type Limit = Pick<PromoPack, 'limit' | 'limitActive' | 'limitValue'>;

interface PromoCodeLimitProps extends Limit, Pick<ScreenProps, 'componentId' | 'setButtons'> {
  onSave: (limit: Limit) => void;
}

/** How often a code can be used. */
const PromoCodeLimitScreen = ({ onSave, componentId, setButtons, ...stored }: PromoCodeLimitProps) => {
  const [limitActive, setLimitActive] = useState(Boolean(stored.limitActive));
  const [limit, setLimit] = useState(stored.limit);
  const [limitValue, setLimitValue] = useState(stored.limitValue);
  const save = () => {
    onSave({ limit, limitActive, limitValue });
    return popScreen(componentId);
  };
  const canSave = !limitActive || (limit > 0 && Boolean(limitValue));
  useDoneButton(setButtons, save, { value: t('SAVE'), disabled: !canSave });

  return (
    <PvPageContent border>
      <PvSwitch title={t('PROMO_USE_LIMIT')} value={limitActive} borderBottom onValueChange={setLimitActive} />
      {limitActive && (
        <>
          <PvInputRowLabel
            label={t('PROMO_LIMIT_VALUE')}
            required
            placeholder={t('PROMO_LIMIT_PLACEHOLDER')}
            value={limit ? `${limit}` : ''}
            onChangeText={(text) => setLimit(readLimit(text))}
          />
          <PvHeader title={capitalize(t('PER'))} required />
          <ChoiceLine title={t('USER')} isChosen={limitValue === 'users'} onPress={() => setLimitValue('users')} />
          <ChoiceLine
            title={t('BUILDING')}
            isChosen={limitValue === 'buildings'}
            onPress={() => setLimitValue('buildings')}
          />
        </>
      )}
    </PvPageContent>
  );
};
export default PromoCodeLimitScreen;
