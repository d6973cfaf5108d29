/*
 * Asks for the building's integrations of the guest service; until an answer lists the one it
 * looks for, the hook gives false.
 */
import { useCondo } from '~/core/buildings';
import { useGetIntegrationsByServiceQuery } from '~/graphql';

/** Whether Proxyclick receives the guests of the building. */
export const useProxyClick = () => {
  const variables = { condoId: useCondo().id ?? '', service: 'guest' as const };
  const { data } = useGetIntegrationsByServiceQuery({ variables });
  return Boolean(data?.getIntegrationsByService?.some((system) => system?._id === 'proxyClickIntegration'));
};
