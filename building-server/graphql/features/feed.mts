import type { KesuListQuery, KesuPostInput, TagsListSearchInput } from '../../../src/graphql/generated/schema.ts';
import { feedPins, feedPosts } from '../../building/feedPosts.mts';
import { idOf, newId } from '../../building/ids.mts';
import { toPlain } from '../../building/people.mts';
import { checkRight } from '../../building/rights.mts';
import type { Caller } from '../caller.mts';
import { describeFiles } from '../describe.mts';
import { answer, answerWith, type Feature } from '../feature.mts';
import { describePost, findPost, isPublished, postsIn } from '../feedPosts.mts';
import { pageOf } from '../paging.mts';

const pinOf = (condoId: string | null | undefined) => idOf(`kesu pin ${condoId}`);

const readPost = ({ building }: Caller, { filesId, restrictComments, schedulePost, ...post }: KesuPostInput) => ({
  ...post,
  attachments: describeFiles(building, 'kesu', filesId),
  isCommentable: !restrictComments,
  schedule: schedulePost ? { ...schedulePost, scheduleDate: new Date(schedulePost.scheduleDate).toISOString() } : null,
  updatedAt: new Date(),
});

const checkAuthor = (caller: Caller, condoIds: string[], { announcement }: KesuPostInput) => {
  for (const condoId of condoIds) checkRight(caller, condoId, announcement ? 'kesu.addAnnouncement' : 'kesu.add');
};

const tagsIn = (message: string) => (message.match(/#[\p{L}\d_]+/gu) ?? []).map((tag) => tag.slice(1));

interface Posts {
  condoId?: string | null;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: KesuListQuery | null;
}
interface One {
  condoId: string;
  postId: string;
}

const feature: Feature = {
  kesuPostList: answer(({ condoId, searchBy, ...page }: Posts, caller) => {
    const { text, tags, onlyAnnouncements, onlyMine, onlyScheduledPosts } = searchBy ?? {};
    const posts = postsIn(caller, condoId ? [condoId] : caller.user.condos);
    const found = posts
      .filter(({ message }) => toPlain(message).includes(toPlain(text ?? '')))
      .filter(({ message }) => !tags || tags.every((tag) => tagsIn(message).includes(tag)))
      .filter(({ announcement }) => !onlyAnnouncements || announcement)
      .filter(({ authorId }) => !onlyMine || authorId === caller.user._id)
      .filter((post) => isPublished(post) === !onlyScheduledPosts)
      .map((post) => describePost(caller, post));
    const pinnedId = caller.building.get(feedPins, condoId)?.postId;
    const pinned = posts.find(({ _id }) => _id === pinnedId);
    return {
      ...pageOf(['kesu', condoId, searchBy], found, page),
      pinned: { _id: pinOf(condoId), pinned: pinned && describePost(caller, pinned) },
    };
  }),
  getKesuPost: answer(({ condoId, postId }: One, caller) => describePost(caller, findPost(caller, condoId, postId))),

  createKesuPost: answer(({ condoList, post }: { condoList: string[]; post: KesuPostInput }, caller) => {
    checkAuthor(caller, condoList, post);
    const read = readPost(caller, post);
    const kept = { ...read, _id: newId(), condoIds: condoList, authorId: caller.user._id, createdAt: read.updatedAt };
    return [describePost(caller, caller.building.put(feedPosts, kept))];
  }),
  editKesuPost: answer(
    ({ condoList, newPostData, ...one }: One & { condoList: string[]; newPostData: KesuPostInput }, caller) => {
      const before = findPost(caller, one.condoId, one.postId);
      if (before.authorId !== caller.user._id) checkRight(caller, one.condoId, 'kesu.edit');
      checkAuthor(caller, condoList, newPostData);
      const edited = { ...before, ...readPost(caller, newPostData), condoIds: condoList };
      return describePost(caller, caller.building.put(feedPosts, edited));
    },
  ),
  deleteKesuPost: answer(({ removeAll, ...one }: One & { removeAll: boolean }, { building, user }) => {
    const caller = { building, user };
    const post = findPost(caller, one.condoId, one.postId);
    if (post.authorId !== user._id) checkRight(caller, one.condoId, 'kesu.delete');
    const condoIds = removeAll ? [] : post.condoIds.filter((condoId) => condoId !== one.condoId);
    if (condoIds.length > 0) building.update(feedPosts, post._id, { condoIds });
    else building.remove(feedPosts, post._id);
    return true;
  }),
  pinKesuPost: answerWith('kesu.pin', ({ condoId, postId, value }: One & { value: boolean }, caller) => {
    const post = findPost(caller, condoId, postId);
    const before = caller.building.get(feedPosts, caller.building.get(feedPins, condoId)?.postId);
    caller.building.put(feedPins, { _id: condoId, postId: value ? postId : null });
    const hasLostPin = before && !(value && before._id === postId);
    return {
      _id: pinOf(condoId),
      pinned: value ? describePost(caller, post) : null,
      unpinned: hasLostPin ? describePost(caller, before) : null,
    };
  }),

  tagsList: answer(({ searchBy, pageSize }: { searchBy: TagsListSearchInput; pageSize: number }, caller) => {
    const { text, condoId } = searchBy;
    const tags = postsIn(caller, condoId ? [condoId] : caller.user.condos).flatMap(({ message }) => tagsIn(message));
    const found = [...new Set(tags)].filter((tag) => toPlain(tag).startsWith(toPlain(text ?? '')));
    const describe = (tag: string) => ({
      _id: tag,
      originals: [tag],
      count: tags.filter((one) => one === tag).length,
    });
    return pageOf(['tags', searchBy], found.map(describe), { pageSize });
  }),
};
export default feature;
