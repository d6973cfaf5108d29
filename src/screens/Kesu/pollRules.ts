import type { VoteCountResultFragment } from '~/graphql/generated/feed';

export interface PollOption {
  key: string | null;
  option: string | null;
}

type Tally = Pick<VoteCountResultFragment, 'votes' | 'userVotes'>;

/** The options with their votes: none before the server has counted them. */
export const countVotes = (options: readonly PollOption[], tally?: Tally | null) => {
  const votes = tally?.votes ?? [];
  const total = votes.reduce((sum, { count }) => sum + (count ?? 0), 0);
  return options.map(({ key, option }) => {
    const count = votes.find((vote) => vote.key === key)?.count ?? 0;
    return {
      key: key ?? '',
      option: option ?? '',
      count,
      share: total ? count / total : 0,
      isChosen: Boolean(key && tally?.userVotes?.includes(key)),
    };
  });
};
