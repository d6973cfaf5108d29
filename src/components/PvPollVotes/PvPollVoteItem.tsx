import { StyleSheet, View } from 'react-native';
import { useCondoColors, usePermission } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { CheckMark } from '../PvCheckbox';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { VoteBar } from './VoteBar';
import { shareOf } from './voteRules';

interface PvPollVoteItemProps {
  pollId: string;
  /** The texts of all options, and the place of this one. */
  options: readonly string[];
  option: number;
  count?: number | null;
  /** The share of the votes, between 0 and 1. */
  percentage?: number | null;
  checked: boolean;
  isFinish?: boolean | null;
  onVote: (option: number) => void;
}

/** One option of a poll with its votes; pressing their number shows who voted. */
export const PvPollVoteItem = ({
  pollId,
  options,
  option,
  isFinish,
  checked,
  onVote,
  ...votes
}: PvPollVoteItemProps) => {
  const { primary } = useCondoColors();
  const canVote = usePermission('forum.answerSubject') && !isFinish;
  const name = options[option] ?? '';
  const share = shareOf(votes.percentage);
  const number = t('NUMBER_OF_VOTES', { count: votes.count ?? 0 });
  const openVoters = () => pushScreen({ screen: 'forum.votesDetail', passProps: { pollId, options, option } });
  const content = (
    <>
      {canVote && <CheckMark checked={checked} />}
      <View style={gStyles.utils.flex1}>
        <PvText title={name} style={gStyles.text.regular14} />
        <View style={styles.result}>
          <VoteBar share={share} />
          <PvText title={`${Math.round(share * 100)}%`} style={styles.share} />
        </View>
      </View>
    </>
  );
  return (
    <View style={styles.row}>
      {canVote ? (
        <PvTouchable
          role="checkbox"
          aria-checked={checked}
          aria-label={name}
          onPress={() => onVote(option)}
          style={styles.option}
        >
          {content}
        </PvTouchable>
      ) : (
        <View style={styles.option}>{content}</View>
      )}
      <PvTouchable style={styles.votes} onPress={openVoters} aria-label={`${name}, ${number}`}>
        <PvText
          title={number}
          style={[gStyles.text.regular12, gStyles.text.underlined, { color: getTextColor(primary) }]}
        />
      </PvTouchable>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: wx(8) },
  option: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  result: { flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
  // The bars of all options end at the same place.
  share: { ...gStyles.text.regular12, minWidth: 32, textAlign: 'right' },
  votes: { minWidth: 56, minHeight: 44, justifyContent: 'center' },
});
