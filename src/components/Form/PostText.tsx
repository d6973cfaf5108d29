import { t } from '~/translations';
import { PvTextInputBlock } from '../PvTextInputBlock';
import { FilesField } from './FilesField';
import { useField } from './FormContext';
import { Cmp } from './index';

interface PostTextProps {
  /** The field for the place. */
  place: string;
  isPlaceMultiline?: boolean;
  /** Of the screen on which the description is written. */
  descriptionTitle: string;
  /** The form tells elsewhere what is wrong with the files. */
  hidesFileError?: boolean;
}

/** What the managers' news and events say: the fields `title`, `description` and `files`, and the place. */
export const PostText = ({ place, isPlaceMultiline, descriptionTitle, hidesFileError }: PostTextProps) => {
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
        multiline={isPlaceMultiline}
        config={{ name: place }}
        label={t('LOCALISATION')}
        placeholder={t('CREATE_EVENT_LOCATION_PLACEHOLDER')}
        maxLength={20}
      />
      <PvTextInputBlock
        required
        label={t('DESCRIPTION')}
        titleScreen={descriptionTitle}
        placeholder={t('CREATE_EVENT_DESCRIPTION_PLACEHOLDER')}
        markdownText={description.value}
        onDone={description.onChange}
      />
      <FilesField hidesError={hidesFileError} config={{ name: 'files' }} section="info" />
    </>
  );
};
