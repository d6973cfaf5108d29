import { StyleSheet, View } from 'react-native';
import { PvText } from '~/components/PvText';
import { useCondo, useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { useAddVoteMutation, useGetVoteCountsQuery } from '~/graphql';
import type { ModuleWithPoll } from '~/graphql/generated/schema';
import { tellFailure } from '~/server/errorText';
import { mayBeDone } from '~/server/failures';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { countVotes, type PollOption } from '../pollRules';
import { PollItem } from './PollItem';

interface PollComponentProps {
  module: ModuleWithPoll;
  items: readonly PollOption[];
  /** The id of the post that has the poll. */
  parentId: string;
  /** The building whose people vote; the selected one unless told otherwise. */
  condoId?: string | null;
  /** A vote takes the place of the user's former one. */
  forceSingle?: boolean;
  disabled?: boolean;
}

/** A post's poll to vote in. The votes change when the server has answered, wherever the poll is shown. */
export const PollComponent = ({
  module,
  items,
  parentId: postId,
  forceSingle,
  disabled,
  ...place
}: PollComponentProps) => {
  const { primary } = useCondoColors();
  const selectedId = useCondo().id;
  const condoId = place.condoId ?? selectedId ?? '';
  const { data, refetch } = useGetVoteCountsQuery({ variables: { module, postId, condoId }, skip: !condoId });
  const [addVote] = useAddVoteMutation();
  const tally = data?.getVoteCounts;
  const participants = tally?.participants ?? 0;

  /** The poll then shows what counts, whatever has become of the answer. */
  const isCounted = async (optionKey: string, value: boolean) => {
    const { data: answer } = await refetch();
    return Boolean(answer?.getVoteCounts?.userVotes?.includes(optionKey)) === value;
  };
  const vote = async (optionKey: string, value: boolean) => {
    const variables = { module, condoId, optionKey, postId, value, forceSingle };
    try {
      await addVote({ variables });
    } catch (error) {
      const isThere = mayBeDone(error) && (await isCounted(optionKey, value).catch(() => false));
      if (!isThere) tellFailure(error);
    }
  };
  return (
    <View style={styles.poll}>
      {countVotes(items, tally).map(({ key, option, count, share, isChosen }) => (
        <PollItem
          key={key}
          keyItem={key}
          option={option}
          checked={isChosen}
          percentVotes={share}
          numberVotes={count}
          disabled={disabled}
          onVote={vote}
        />
      ))}
      <PvText
        title={`${participants} ${t('FEED__POLL_PARTICIPANTS', { count: participants })}`}
        style={[gStyles.text.regular14, gStyles.text.underlined, { color: getTextColor(primary) }]}
      />
    </View>
  );
};

const styles = StyleSheet.create({ poll: { gap: wx(8) } });
