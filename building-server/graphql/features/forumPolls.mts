/*
 * Records a vote on a forum poll, adding a new option if one is given. The checks all come before
 * the single write, which stores options and votes together. A vote is a list of positions in the
 * poll's inputs, kept under the user's id.
 */
import { forumPosts } from '../../building/posts/forum.mts';
import { checkRight } from '../../building/rights.mts';
import { refusal } from '../caller.mts';
import { answer, type Feature } from '../feature.mts';
import { describePost, findPost, isFinished } from '../forumPosts.mts';

interface Vote {
  postId: string;
  /** Null takes the vote back. */
  option?: number | null;
  options?: number[] | null;
  newOption?: string | null;
}

const feature: Feature = {
  addVoteForumPost: answer(({ postId, option, options, newOption }: Vote, caller) => {
    const { building, user } = caller;
    const post = findPost(caller, postId);
    const { poll } = post;
    checkRight(caller, post.condoId, 'forum.answerSubject');
    if (!poll) throw refusal('BAD_REQUEST', 'Not a poll');
    if (isFinished(poll)) throw refusal('POLL_ENDED');
    // A new option needs a poll that is open to them and a text that isn't among the options yet.
    if (newOption && (!poll.othersCanAddOptions || poll.inputs.includes(newOption))) {
      throw refusal('BAD_REQUEST', 'Not a new option');
    }
    // Goes to the end, because votes refer to options by position and earlier ones must keep
    // theirs.
    const inputs = newOption ? [...poll.inputs, newOption] : poll.inputs;
    // Left out, the caller's earlier vote stays, so an option can be added without voting anew.
    // Null gives an empty list, and 1 gives [1]. A list in options comes before all this.
    const single = option === undefined ? poll.votes[user._id] : [option].filter((one) => one !== null);
    const chosen = options ?? single ?? [];
    // Looks for positions, not texts: with two options and a new one, 2 is valid and votes for the
    // new one. An empty list passes, which is how a vote is taken back.
    const isChoice = chosen.every((one) => one in inputs) && (poll.canSelectManyOptions || chosen.length <= 1);
    if (!isChoice) throw refusal('BAD_REQUEST', 'Not an option');
    const votes = { ...poll.votes, [user._id]: chosen };
    return describePost(caller, building.put(forumPosts, { ...post, poll: { ...poll, inputs, votes } }));
  }),
};
export default feature;
