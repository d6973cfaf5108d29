import { emitAppEvent } from '~/core/events';
import {
  CreateKesuPostDocument,
  CreateViewDocument,
  DeleteCommentDocument,
  DeleteKesuPostDocument,
  EditCommentDocument,
  EditKesuPostDocument,
  PinKesuPostDocument,
} from '~/graphql';
import type { KesuPostInput } from '~/graphql/generated/schema';
import { postAcomment } from '~/server/commentsService';
import { ApolloClient } from '~/server/graphql';
import type { KesuPost } from './kesuPost';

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
  return data?.createKesuPost?.[0];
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

/** Takes a post away from a building, or from all that have it. */
export const deletePost = async (postId: string, condoId: string, removeAll: boolean) => {
  const { data } = await ApolloClient.Client.mutate({
    mutation: DeleteKesuPostDocument,
    variables: { postId, condoId, removeAll },
  });
  if (!data?.deleteKesuPost) throw new Error('The server kept the post');
  emitAppEvent('kesu_deleted', { postId });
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

/** Answers the id of the new comment. */
export const addComment = async (postId: string, condoId: string, text: string) => {
  const { data } = await postAcomment(module, condoId, postId, text);
  return data?.addComment?._id;
};

export const editComment = (commentId: string, text: string) =>
  ApolloClient.Client.mutate({
    mutation: EditCommentDocument,
    variables: { module, commentId, text, channel: 'public' },
  });

export const deleteComment = (commentId: string) =>
  ApolloClient.Client.mutate({ mutation: DeleteCommentDocument, variables: { module, commentId } });
