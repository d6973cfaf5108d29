import type {
  ForumInput,
  ForumListQuery,
  ForumPollEditInput,
  ForumPollInput,
} from '../../../src/graphql/generated/schema.ts';
import { newestFirst } from '../../building/days.mts';
import { forumPosts, type Poll } from '../../building/forum.mts';
import { idOf, newId } from '../../building/ids.mts';
import { type Caller, checkRight, refusal } from '../caller.mts';
import { describeFiles } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { canSee, describePost, findPost } from '../forumPosts.mts';
import { pageOf } from '../paging.mts';
import { streamOf } from '../streamOf.mts';

interface ListRequest {
  condoId?: string | null;
  cursor?: string | null;
  searchBy?: ForumListQuery | null;
}
interface NewPost {
  condoList: string[];
  post: ForumInput;
  poll?: ForumPollInput | null;
}
interface Edition {
  postId: string;
  post: ForumInput;
  poll?: ForumPollEditInput | null;
}

const pinOf = (condoId: string | null | undefined) => idOf(`forum pin ${condoId}`);

const readPost = ({ building }: Caller, { message, filesId, visibleToUserGroups }: ForumInput) => ({
  message: message ?? '',
  attachments: describeFiles(building, 'forum', filesId),
  visibleToUserGroups: visibleToUserGroups ?? [],
});

const readPoll = ({ inputs, endDate, othersCanAddOptions, canSelectManyOptions }: ForumPollInput): Poll => ({
  inputs: inputs ?? [],
  endDate: typeof endDate === 'number' ? new Date(endDate) : null,
  othersCanAddOptions: othersCanAddOptions ?? false,
  canSelectManyOptions: canSelectManyOptions ?? false,
  votes: {},
});

const feature: Feature = {
  forumList: answer(({ condoId, cursor, searchBy }: ListRequest, caller) => {
    const { building, user } = caller;
    const visible = building
      .list(forumPosts)
      .filter((post) => (!condoId || post.condoId === condoId) && canSee(caller, post))
      .sort(newestFirst);
    const text = searchBy?.text?.toLowerCase() ?? '';
    const found = visible
      .filter(({ message }) => message.toLowerCase().includes(text))
      .filter(({ authorId }) => !searchBy?.onlyMine || authorId === user._id)
      .map((post) => describePost(caller, post));
    const pinned = condoId ? visible.find((post) => post.pinned) : undefined;
    return {
      ...pageOf(['forum', condoId, searchBy], found, { cursor }),
      pinned: { _id: pinOf(condoId), pinned: pinned && describePost(caller, pinned) },
    };
  }),

  forum: answer(({ forId }: { forId: string[] }, caller) =>
    forId
      .flatMap((postId) => caller.building.get(forumPosts, postId) ?? [])
      .filter((post) => canSee(caller, post))
      .map((post) => describePost(caller, post)),
  ),

  createForumPost: answer(({ condoList, post, poll }: NewPost, caller) => {
    for (const condoId of condoList) checkRight(caller, condoId, poll ? 'forum.writePoll' : 'forum.writeSubject');
    return condoList.map((condoId) => {
      const created = caller.building.put(forumPosts, {
        ...readPost(caller, post),
        ...(poll && { poll: readPoll(poll) }),
        _id: newId(),
        condoId,
        authorId: caller.user._id,
        pinned: false,
        createdAt: new Date(),
      });
      return describePost(caller, created);
    });
  }),

  editForumPost: answer(({ postId, post, poll }: Edition, caller) => {
    const before = findPost(caller, postId);
    if (before.authorId !== caller.user._id) throw refusal('FORBIDDEN', 'Only its author edits a post');
    const othersCanAddOptions = poll?.othersCanAddOptions ?? before.poll?.othersCanAddOptions ?? false;
    const edited = caller.building.put(forumPosts, {
      ...before,
      ...readPost(caller, post),
      ...(before.poll && { poll: { ...before.poll, othersCanAddOptions } }),
      editedAt: new Date(),
    });
    return describePost(caller, edited);
  }),

  pinForumPost: answer(({ postId, value }: { postId: string; value: boolean }, caller) => {
    const { building, user } = caller;
    const { condoId } = findPost(caller, postId);
    checkRight(caller, condoId, 'forum.writeSubject');
    if (user.role !== 'manager') throw refusal('FORBIDDEN', 'Only managers pin a post');
    const before = building.find(forumPosts, (post) => post.pinned && post.condoId === condoId);
    if (before) building.update(forumPosts, before._id, { pinned: false });
    if (value) building.update(forumPosts, postId, { pinned: true });
    const hasLostPin = before && !(value && before._id === postId);
    return {
      _id: pinOf(condoId),
      pinned: value ? describePost(caller, findPost(caller, postId)) : null,
      unpinned: hasLostPin ? describePost(caller, findPost(caller, before._id)) : null,
    };
  }),

  deleteForumPost: answer(({ postId }: { postId: string }, caller) => {
    const post = findPost(caller, postId);
    if (post.authorId !== caller.user._id) checkRight(caller, post.condoId, 'forum.deleteSubject');
    caller.building.remove(forumPosts, postId);
    return true;
  }),

  forumPostSub: answer(({ condoId }: { condoId: string[] }, caller) =>
    streamOf((send) =>
      caller.building.watch(forumPosts, ({ before, after }) => {
        const post = after ?? before;
        if (!post || (before && after) || !condoId.includes(post.condoId) || !canSee(caller, post)) return;
        send({ forumPostSub: after ? { added: describePost(caller, post) } : { removed: post._id } });
      }),
    ),
  ),
};
export default feature;
