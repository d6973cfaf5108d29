import { StyleSheet, View } from 'react-native';
import { Cmp } from '~/components/Form';
import { wx } from '~/theme';
import { t } from '~/translations';
import { CreateForumPost } from './CreateForumPost';
import { ExpiryDate } from './ExpiryDate';
import { PollOptions } from './PollOptions';

interface CreateForumPollProps {
  /** Of its question, nothing else can be changed than whether others may add options. */
  isEdition: boolean;
  condoId?: string;
}

export const CreateForumPoll = ({ isEdition, condoId }: CreateForumPollProps) => (
  <>
    <CreateForumPost
      label={t('FORUM_CREATE_POLL_QUESTION_TITLE')}
      placeholder={t('FORUM_CREATE_POLL_QUESTION_PLACEHOLDER')}
    />
    {!isEdition && <PollOptions />}
    <View style={styles.rows}>
      {!isEdition && <Cmp.Switch config={{ name: 'canSelectManyOptions' }} title={t('POLL_ALLOW_MULTIPLE_ANSWERS')} />}
      <Cmp.Switch config={{ name: 'canAddOptions' }} title={t('POLL_ALLOW_OTHER_ADD_OPTION')} />
      {!isEdition && <ExpiryDate condoId={condoId} />}
    </View>
  </>
);

// These rows have margins of their own.
const styles = StyleSheet.create({ rows: { marginHorizontal: -wx(16) } });
