import { Cmp } from '~/components/Form';
import { FilesField } from '~/components/Form/FilesField';
import { useField } from '~/components/Form/FormContext';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { useCondo } from '~/core/buildings';
import { getCurrencyIcon, getSeparatorCharacter } from '~/core/money';
import { t } from '~/translations';

/** The fields of an ad. One that has been posted stays in its building. */
export const AdFields = ({ isEdition }: { isEdition: boolean }) => {
  const condoId = useField({ name: 'condoId' });
  const price = useField({ name: 'price' });
  const description = useField({ name: 'description' });
  const { currency } = useCondo(condoId.value);
  return (
    <>
      <PvCondoInput
        required
        disabled={isEdition}
        module="ads"
        right={['write', 'see']}
        selectedCondo={condoId.value}
        onChange={(condo) => condoId.onChange(condo?._id ?? null)}
      />
      <Cmp.ManagerInput
        required
        multiline
        config={{ name: 'title' }}
        label={t('ADS_CREATE_AD_TITLE')}
        placeholder={t('ADS_CREATE_AD_TITLE_PLACEHOLDER')}
        maxLength={64}
        returnKeyType="next"
        inputTestID="ad-title-textbox"
      />
      <PvManagerInput
        hideCurrentLength
        label={t('PRICE', { unit: getCurrencyIcon(currency) })}
        placeholder={t('ADS_CREATE_AD_PRICE_PLACEHOLDER')}
        keyboardType="numeric"
        maxLength={7}
        value={price.value.replace('.', getSeparatorCharacter(currency))}
        onChangeText={price.onChange}
        isValid={!price.isWrong}
        error={price.error}
        inputTestID="price-textbox"
      />
      <PvTextInputBlock
        required
        label={t('ADS_CREATE_AD_DESCRIPTION')}
        titleScreen={t('ADS_CREATE_AD_DESCRIPTION')}
        placeholder={t('ADS_CREATE_AD_DESCRIPTION_PLACEHOLDER')}
        markdownText={description.value}
        onDone={description.onChange}
        inputTestID="ad-description-button"
      />
      <FilesField config={{ name: 'files' }} section="ads" />
    </>
  );
};
