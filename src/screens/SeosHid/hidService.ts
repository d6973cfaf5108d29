import { CancelHidInvitationCodeDocument, GetHidCardNumberDocument, GetHidInvitationCodeDocument } from '~/graphql';
import { ApolloClient } from '~/server/graphql';

/** With this code a phone becomes the user's badge. Each request makes a new one. */
export const getHidInvitationCode = async (condoId: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetHidInvitationCodeDocument,
    variables: { condoId },
    fetchPolicy: 'no-cache',
  });
  const code = data?.query?.value;
  if (!code) throw new Error('The server has given no invitation code');
  return code;
};

export const cancelHidInvitationCode = (condoId: string, code: string) =>
  ApolloClient.Client.mutate({
    mutation: CancelHidInvitationCodeDocument,
    variables: { condoId, invitationId: code },
  });

/** Has the building's card put onto the phone. */
export const getHidCardNumber = (condoId: string, deviceId: string) =>
  ApolloClient.Client.query({
    query: GetHidCardNumberDocument,
    variables: { condoId, deviceId },
    fetchPolicy: 'no-cache',
  });
