import { emitAppEvent } from '~/core/events';
import {
  CreateKesuPostDocument,
  CreateViewDocument,
  DeleteCommentDocument,
  DeleteKesuPostDocument,
  EditCommentDocument,
  EditKesuPostDocument,
  GetKesuListDocument,
  GetKesuPostDocument,
  PinKesuPostDocument,
} from '~/graphql';
import type { KesuPostInput } from '~/graphql/generated/schema';
import { createCommentSender } from '~/server/commentsService';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { sendChange, sendDeletion } from '~/server/sendOnce';
import { isAuthor, type KesuPost } from './kesuPost';

declare module '~/core/events' {
  interface AppEvents {
    /** A post is gone from a building, or from all of them. */
    kesu_deleted: { postId: string };
    kesu_edited: KesuPost;
  }
}

const module = 'kesu';

/** Publishes a post in each of the buildings, and answers it. */
export const createPost = async (condoList: string[], post: KesuPostInput) => {
  const { data } = await ApolloClient.Client.mutate({
    mutation: CreateKesuPostDocument,
    variables: { condoList, post },
  });
  const [created] = data?.createKesuPost ?? [];
  if (!created) throw new Error('The server kept no post');
  return created;
};

/** The user's newest posts in a building that say just that. */
export const findPosts = async (
  condoId: string | undefined,
  { message, announcement, schedulePost }: KesuPostInput,
) => {
  const filter = schedulePost ? { onlyScheduledPosts: true } : { onlyMine: true };
  const { data } = await ApolloClient.Client.query({
    query: GetKesuListDocument,
    variables: { condoId, searchBy: { ...filter, tags: null } },
    fetchPolicy: 'no-cache',
  });
  const isMeant = (post: KesuPost) =>
    isAuthor(post, Meteor.userId) && post.message === message && post.announcement?.title === announcement?.title;
  return (data?.list?.page?.items ?? []).filter(isMeant);
};

/** Changes a post that is read in `condoId`, and answers it. */
export const editPost = async (postId: string, condoId: string, condoList: string[], newPostData: KesuPostInput) => {
  const { data } = await ApolloClient.Client.mutate({
    mutation: EditKesuPostDocument,
    variables: { postId, condoId, condoList, newPostData },
  });
  if (data?.editKesuPost) emitAppEvent('kesu_edited', data.editKesuPost);
  return data?.editKesuPost;
};

export const findPost = async (postId: string, condoId: string) => {
  const variables = { postId, condoId };
  const { data } = await ApolloClient.Client.query({ query: GetKesuPostDocument, variables, fetchPolicy: 'no-cache' });
  return data?.getKesuPost;
};

/** Takes a post away from a building, or from all that have it. */
export const deletePost = (postId: string, condoId: string, removeAll: boolean) => {
  const variables = { postId, condoId, removeAll };
  return sendDeletion(
    async () => {
      const { data } = await ApolloClient.Client.mutate({ mutation: DeleteKesuPostDocument, variables });
      if (!data?.deleteKesuPost) throw new Error('The server kept the post');
    },
    () => findPost(postId, condoId),
    () => emitAppEvent('kesu_deleted', { postId }),
  );
};

/**
 * Pins the post in place of the one pinned before, or takes its pin away. Answers which post has a pin now and which has
 * lost it. A refusal changes nothing and isn't told.
 */
export const pinPost = async (postId: string, condoId: string, value: boolean) => {
  try {
    const { data } = await ApolloClient.Client.mutate({
      mutation: PinKesuPostDocument,
      variables: { postId, condoId, value },
    });
    return data?.pinKesuPost;
  } catch (error) {
    console.warn('The post was not pinned', error);
    return undefined;
  }
};

/** Nobody waits for it, nor reads the answer: kept, it would have every list looked through at each post that passes. */
export const countView = (targetId: string, condoId: string) => {
  const variables = { module, targetId, condoId };
  ApolloClient.Client.mutate({ mutation: CreateViewDocument, variables, fetchPolicy: 'no-cache' }).catch(
    () => undefined,
  );
};

/** The cache has the thread that somebody comments in. */
const getKnownIds = () =>
  Object.keys(ApolloClient.Client.extract() as object).map((key) => key.replace('Comment:', ''));

export const createCommenter = () => createCommentSender(module, getKnownIds);

export const editComment = (commentId: string, text: string) =>
  sendChange(() =>
    ApolloClient.Client.mutate({
      mutation: EditCommentDocument,
      variables: { module, commentId, text, channel: 'public' },
    }),
  );

/** No query finds a single comment. */
export const deleteComment = (commentId: string) =>
  sendDeletion(() => ApolloClient.Client.mutate({ mutation: DeleteCommentDocument, variables: { module, commentId } }));
