import { useCondo } from '~/core/buildings';
import { useGetRequestCenterTicketDetailQuery } from '~/graphql';
import { hasErrorCode } from '~/server/graphql';

/** A ticket as it was last seen, and then as it is now. Each change that the user makes shows in it. */
export const useTicket = (ticketId: string) => {
  const { id: condoId } = useCondo();
  const query = useGetRequestCenterTicketDetailQuery({
    variables: { condoId: condoId ?? '', id: ticketId },
    fetchPolicy: 'cache-and-network',
    skip: !ticketId,
  });
  const { data, previousData, error, refetch } = query;
  // Once its building is selected, the ticket is asked for anew, and stays meanwhile.
  const known = data?.requestTicket ?? previousData?.requestTicket;
  const ticket = known?._id === ticketId ? known : undefined;
  const isRefused = hasErrorCode(error, 'NOT_FOUND', 'FORBIDDEN');
  return { ticket, error, refetch, isMissing: !ticketId || isRefused || data?.requestTicket === null };
};
