import {
  AddCommentDocument,
  type AddCommentMutationVariables,
  type CommentFragment,
  GetCommentsDocument,
} from '~/graphql';
import { ApolloClient } from './graphql';
import { Meteor } from './meteor';
import { createMessageSender, type Errand } from './sendOnce';

type Attachments = AddCommentMutationVariables['attachments'];

export const postAcomment = (
  module: string,
  condoId: string,
  postId: string,
  text: string,
  channel = 'public',
  attachments?: Attachments,
) =>
  ApolloClient.Client.mutate({
    mutation: AddCommentDocument,
    variables: { module, condoId, postId, text, channel, attachments },
  });

interface NewComment {
  condoId: string;
  postId: string;
  text: string;
  channel?: string;
  attachments?: Attachments;
}

/** The user's newest comments that say just that. */
const findComments = async (module: string, { condoId, postId, text, channel }: NewComment) => {
  const { data } = await ApolloClient.Client.query({
    query: GetCommentsDocument,
    variables: { module, postId, channels: [channel ?? 'public'], searchBy: { condoId } },
    fetchPolicy: 'no-cache',
  });
  const newest = data?.list?.page?.items ?? [];
  return newest.filter((comment) => comment.createdById === Meteor.userId && comment.text === text);
};

/**
 * Gives the function that writes comments, each of them once, and gives them as the server has them. `known` tells the
 * ids of those in the thread, where the device has it; `onLate` is called for one that is found only after its failure.
 */
export const createCommentSender = (module: string, known?: Errand<CommentFragment>['known']) => {
  const sendOnce = createMessageSender<CommentFragment>();
  return (comment: NewComment, onLate?: () => void) =>
    sendOnce({
      choice: comment,
      async send() {
        const { condoId, postId, text, channel, attachments } = comment;
        const { data } = await postAcomment(module, condoId, postId, text, channel, attachments);
        if (!data?.addComment) throw new Error('The server kept no comment');
        return data.addComment;
      },
      look: () => findComments(module, comment),
      known,
      onLate,
    });
};
