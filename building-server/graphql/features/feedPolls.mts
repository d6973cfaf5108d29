/*
 * Takes and counts votes on the polls of feed posts. A vote is one record per post, building and
 * user holding the chosen option keys, so a post shared by several buildings has a separate result
 * in each. Both operations look the post up first and answer with countVotes.
 */
import { idOf } from '../../building/ids.mts';
import { feedVoteId, feedVotes } from '../../building/posts/feedPosts.mts';
import { type Caller, refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';
import { findPost } from '../feedPosts.mts';

interface Poll {
  module: string;
  postId: string;
  condoId: string;
}
interface Vote extends Poll {
  optionKey: string;
  value: boolean;
  /** Takes back the other votes. */
  forceSingle?: boolean | null;
}

const countVotes = ({ building, user }: Caller, { module, postId, condoId }: Poll) => {
  // Options without votes are missing from the counts. Somebody who took back their last vote
  // still has a record with no keys, so participants skips those.
  const cast = building.list(feedVotes).filter((vote) => vote.postId === postId && vote.condoId === condoId);
  const keys = cast.flatMap((vote) => vote.keys);
  return {
    _id: idOf(`votes ${postId} ${condoId}`),
    module,
    postId,
    condoId,
    votes: [...new Set(keys)].sort().map((key) => ({ key, count: keys.filter((one) => one === key).length })),
    userVotes: cast.find(({ userId }) => userId === user._id)?.keys ?? [],
    participants: cast.filter((vote) => vote.keys.length > 0).length,
  };
};

const feature: Feature = {
  getVoteCounts: answer((poll: Poll, caller) => {
    // Called for its check alone: the votes are counted only if the post can be found for this
    // caller.
    findPost(caller, poll.condoId, poll.postId);
    return countVotes(caller, poll);
  }),
  addVote: answer(({ optionKey, value, forceSingle, ...asked }: Vote, caller) => {
    const { building, user } = caller;
    const { _id: postId, poll } = findPost(caller, asked.condoId, asked.postId);
    if (!poll?.options.some(({ key }) => key === optionKey)) throw refusal('BAD_REQUEST', 'Not an option');
    const _id = feedVoteId(postId, asked.condoId, user._id);
    // Leaves out the option voted on, so voting twice for it doesn't count twice. From [a, b],
    // setting b gives [a, b] and unsetting it gives [a]; setting c with forceSingle gives [c].
    const others = forceSingle ? [] : (building.get(feedVotes, _id)?.keys ?? []).filter((key) => key !== optionKey);
    const keys = value ? [...others, optionKey] : others;
    building.put(feedVotes, { _id, postId, condoId: asked.condoId, userId: user._id, keys });
    return countVotes(caller, asked);
  }),
};
export default feature;
