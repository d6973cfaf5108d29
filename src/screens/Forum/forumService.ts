/*
 * Reads and writes forum data over two channels: posts go through GraphQL mutations and queries,
 * comments and visits through Meteor method calls. Failures mostly reach the caller as rejected
 * promises, but a failed pin is merely logged and a failed visit is dropped. Both lookups skip the
 * Apollo cache, so they report what the server holds now.
 */
import {
  CreateForumPostDocument,
  type CreateForumPostMutationVariables,
  DeleteForumPostDocument,
  EditForumPostDocument,
  type EditForumPostMutationVariables,
  type ForumCardFragment,
  ForumDocument,
  GetForumListDocument,
  PinForumPostDocument,
} from '~/graphql';
import type { AttachmentReference } from '~/server/attachments';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { sendDeletion } from '~/server/sendOnce';

// Posts

/** Gives the first of the new posts: each building gets one. */
export const createForum = async (variables: CreateForumPostMutationVariables) => {
  const { data } = await ApolloClient.Client.mutate({ mutation: CreateForumPostDocument, variables });
  // An absent or empty list leaves this undefined, so the caller gets an error instead of a
  // missing post.
  const [created] = data?.createForumPost ?? [];
  if (!created) throw new Error('No post was created');
  return created;
};

/** The user's newest posts in a building that say just that. */
export const findForumPosts = async (condoId?: string, message?: string | null) => {
  const { data } = await ApolloClient.Client.query({
    query: GetForumListDocument,
    variables: { condoId, withCount: false, withPinned: false, searchBy: { onlyMine: true } },
    fetchPolicy: 'no-cache',
  });
  // Returning an empty array makes flatMap drop the item. The comparison is exact, so a difference
  // in case or spacing excludes a post.
  return (data?.list?.page?.items ?? []).flatMap((post) => (post?.message === message ? post : []));
};

export const editForum = (variables: EditForumPostMutationVariables) =>
  ApolloClient.Client.mutate({ mutation: EditForumPostDocument, variables });

const findForumPost = async (postId: string) => {
  const variables = { forId: [postId] };
  const { data } = await ApolloClient.Client.query({ query: ForumDocument, variables, fetchPolicy: 'no-cache' });
  return data?.forum?.[0];
};

/**
 * Hands over two functions, not promises: nothing is sent until sendDeletion calls them. The
 * second looks the post up afresh, giving undefined when the server returns none.
 */
export const deleteForum = (postId: string) =>
  sendDeletion(
    () => ApolloClient.Client.mutate({ mutation: DeleteForumPostDocument, variables: { postId } }),
    () => findForumPost(postId),
  );

/** Pins the post in place of the one pinned before, or takes its pin away. A refusal changes nothing and isn't told. */
export const togglePin = async ({ _id: postId, pinned }: Pick<ForumCardFragment, '_id' | 'pinned'>) => {
  const { Client } = ApolloClient;
  try {
    const { data } = await Client.mutate({ mutation: PinForumPostDocument, variables: { postId, value: !pinned } });
    const { unpinned } = data?.pinForumPost ?? {};
    // The server names the post that lost its pin. Its cached copy is changed by hand here, so
    // lists reading the cache stop showing two pinned posts.
    if (unpinned) Client.cache.modify({ id: Client.cache.identify(unpinned), fields: { pinned: () => false } });
  } catch (error) {
    console.warn('The post was not pinned', error);
  }
};

// Comments and views

interface NewReply {
  postId: string;
  comment: string;
  /** In milliseconds. */
  commentDate: number;
  filesId: AttachmentReference[];
}
interface EditedReply {
  condoId: string;
  commentId: string;
  newEdit: string;
  filesId: AttachmentReference[];
}

/**
 * The visit call catches its own rejection because its promise is discarded; otherwise a failure
 * would surface as an unhandled rejection.
 */
export const forumService = {
  /** Gives the id of the comment. */
  createForumReply: (reply: NewReply, condoId: string) => Meteor.call<string>('forumCommentPost', reply, condoId),
  editForumReply: (reply: EditedReply) => Meteor.call('modifComment', reply),
  removeForumReply: (reply: { commentId: string; postId: string; condoId: string }) =>
    Meteor.call('removeComment', reply),
  /** Nobody waits for it. */
  updateForumVisit: (postId: string) => void Meteor.call('addView', { postId }).catch(() => undefined),
};
