import { useState } from 'react';
import { View } from 'react-native';
import { useVotePollMutation, type VotePollMutationVariables } from '~/graphql';
import { handleApolloError } from '~/server/graphql';
import { t } from '~/translations';
import { PvText } from '../PvText';
import { PvAddPollOptionHook } from './PvAddPollOptionHook';
import { PvPollVoteItem } from './PvPollVoteItem';
import { addOption, chooseOption, isPollEnded } from './voteRules';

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
  const [error, setError] = useState('');

  const send = async (change: Omit<VotePollMutationVariables, 'postId'>) => {
    try {
      await mutate({ variables: { postId: pollId, newOption: null, ...change } });
      return true;
    } catch (failure) {
      if (isPollEnded(failure)) setError(t('ADD_POLL_ERROR'));
      else if (change.newOption) setError(handleApolloError(failure));
      return false;
    }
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
      {error ? <PvText error title={error} /> : null}
    </View>
  );
};
