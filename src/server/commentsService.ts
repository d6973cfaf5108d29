import { AddCommentDocument, type AddCommentMutationVariables } from '~/graphql';
import { ApolloClient } from './graphql';

export const postAcomment = (
  module: string,
  condoId: string,
  postId: string,
  text: string,
  channel = 'public',
  attachments?: AddCommentMutationVariables['attachments'],
) =>
  ApolloClient.Client.mutate({
    mutation: AddCommentDocument,
    variables: { module, condoId, postId, text, channel, attachments },
  });
