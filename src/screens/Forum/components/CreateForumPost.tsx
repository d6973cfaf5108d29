import { FilesField } from '~/components/Form/FilesField';
import { useField } from '~/components/Form/FormContext';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { t } from '~/translations';

interface CreateForumPostProps {
  label?: string;
  placeholder?: string;
}

/** What a post and the question of a poll have in common: a text and its files. */
export const CreateForumPost = ({
  label = t('FORUM_CREATE_POST_TITLE'),
  placeholder = t('FORUM_CREATE_POST_PLACEHOLDER'),
}: CreateForumPostProps) => {
  const message = useField({ name: 'message' });
  return (
    <>
      <PvTextInputBlock
        required
        label={label}
        titleScreen={label}
        placeholder={placeholder}
        markdownText={message.value}
        onDone={message.onChange}
        labelTestID="what-to-discuss-label"
        inputTestID="what-to-discuss-button"
      />
      <FilesField config={{ name: 'files' }} section="forum" />
    </>
  );
};
