import { useGetRequestCenterConfigQuery } from '~/graphql';

/** What a building's tickets can be about, and what can become of them. */
export const useTicketConfig = (condoId: string) =>
  useGetRequestCenterConfigQuery({ variables: { condoId }, fetchPolicy: 'no-cache' });
