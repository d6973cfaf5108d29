import { View } from 'react-native';
import { PvPollVotes, type PvPollVotesProps } from '~/components/PvPollVotes';
import { usePermission } from '~/core/buildings';
import type { ForumCardFragment } from '~/graphql';
import { gStyles } from '~/theme';
import { isPollFinished } from '../forumRules';

interface PostPollProps extends Pick<PvPollVotesProps, 'isFocus' | 'focusInput'> {
  postId: string;
  poll: NonNullable<ForumCardFragment['poll']>;
}

/** The poll of a post, to vote in. */
export const PostPoll = ({ postId, poll, ...focus }: PostPollProps) => {
  const canAnswer = usePermission('forum.answerSubject');
  return (
    <View style={gStyles.pv8h16}>
      <PvPollVotes
        pollId={postId}
        options={poll.inputs}
        progress={poll.progress}
        votesCount={poll.votesCount}
        selectedOptions={poll.selectedOptions}
        canSelectManyOptions={poll.canSelectManyOptions}
        isFinish={isPollFinished({ poll })}
        isEditable={poll.canAddOptions && canAnswer}
        {...focus}
      />
    </View>
  );
};
