import { useState } from 'react';
import { View } from 'react-native';
import { useForumLazyQuery, useVotePollMutation } from '~/graphql';
import { getErrorText } from '~/server/errorText';
import { mayBeDone } from '~/server/failures';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { PvAddPollOptionHook } from './PvAddPollOptionHook';
import { PvPollVoteItem } from './PvPollVoteItem';
import { addOption, chooseOption, isCounted, isPollEnded, type Vote } from './voteRules';

export interface PvPollVotesProps {
  /** The id of the post that has the poll. */
  pollId: string;
  options?: readonly string[] | null;
  /** By option: its share of the votes, and their number. */
  progress?: readonly number[] | null;
  votesCount?: readonly number[] | null;
  /** What the user has chosen, by place. */
  selectedOptions?: readonly number[] | null;
  canSelectManyOptions?: boolean | null;
  isFinish?: boolean | null;
  /** The user may add an option. */
  isEditable?: boolean | null;
  /** Told when the field for it has the focus. */
  isFocus?: (isFocused: boolean) => void;
  focusInput?: boolean;
}

/** A poll to vote in. The votes change when the server has answered, in every place where the poll is shown. */
export const PvPollVotes = (props: PvPollVotesProps) => {
  const { pollId, progress, votesCount, selectedOptions, isFinish } = props;
  const options = props.options ?? [];
  const [mutate] = useVotePollMutation();
  const [readPost] = useForumLazyQuery({ fetchPolicy: 'network-only' });
  const [error, setError] = useState('');

  /** The poll then shows what counts, whatever has become of the answer. */
  const hasTaken = async (change: Vote) => {
    const { data } = await readPost({ variables: { forId: [pollId] } });
    return isCounted(change, data?.forum?.[0]?.poll);
  };

  const send = async (change: Vote) => {
    try {
      await mutate({ variables: { postId: pollId, newOption: null, ...change } });
    } catch (failure) {
      if (!mayBeDone(failure) || !(await hasTaken(change))) {
        setError(isPollEnded(failure) ? t('ADD_POLL_ERROR') : getErrorText(failure));
        return false;
      }
    }
    setError('');
    return true;
  };

  return (
    <View>
      {options.map((name, option) => (
        <PvPollVoteItem
          key={name}
          {...{ pollId, options, option, isFinish }}
          count={votesCount?.[option]}
          percentage={progress?.[option]}
          checked={selectedOptions?.includes(option) ?? false}
          onVote={() => send(chooseOption(option, props))}
        />
      ))}
      {props.isEditable && !isFinish && (
        <PvAddPollOptionHook
          optionsPoll={options}
          onAdd={(newOption) => send(addOption(newOption, props))}
          isFocus={props.isFocus}
          focusInput={props.focusInput}
        />
      )}
      {error ? <PvText error role="alert" title={error} /> : null}
    </View>
  );
};
