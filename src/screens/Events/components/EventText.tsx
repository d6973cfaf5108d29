import { Cmp } from '~/components/Form';
import { FilesField } from '~/components/Form/FilesField';
import { useField } from '~/components/Form/FormContext';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { t } from '~/translations';

/** What an event is about, and its files. */
export const EventText = () => {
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
        multiline
        config={{ name: 'locate' }}
        label={t('LOCALISATION')}
        placeholder={t('CREATE_EVENT_LOCATION_PLACEHOLDER')}
        maxLength={20}
      />
      <PvTextInputBlock
        required
        label={t('DESCRIPTION')}
        titleScreen={t('DESCRIPTION')}
        placeholder={t('CREATE_EVENT_DESCRIPTION_PLACEHOLDER')}
        markdownText={description.value}
        onDone={description.onChange}
      />
      <FilesField hidesError config={{ name: 'files' }} section="info" />
    </>
  );
};
