import { Cmp } from '~/components/Form';
import { FilesField } from '~/components/Form/FilesField';
import { useField } from '~/components/Form/FormContext';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { t } from '~/translations';

/** The fields for what a post says, and its files. */
export const NewsText = () => {
  const description = useField({ name: 'description' });
  return (
    <>
      <Cmp.ManagerInput
        required
        multiline
        config={{ name: 'title' }}
        label={t('TITLE')}
        placeholder={t('TITLE')}
        maxLength={64}
      />
      <Cmp.ManagerInput
        config={{ name: 'place' }}
        label={t('LOCALISATION')}
        placeholder={t('CREATE_EVENT_LOCATION_PLACEHOLDER')}
        maxLength={20}
      />
      <PvTextInputBlock
        required
        label={t('DESCRIPTION')}
        titleScreen={t('CREATE_AN_INFORMATION')}
        placeholder={t('CREATE_EVENT_DESCRIPTION_PLACEHOLDER')}
        markdownText={description.value}
        onDone={description.onChange}
      />
      <FilesField config={{ name: 'files' }} section="info" />
    </>
  );
};
