import { clientLabel } from '~/core/regions/regionRules';
import { GetBuildingsForSignupDomainsDocument } from '~/graphql/generated/roles';
import { dismissModal, showActionModal } from '~/navigation/operations';
import { deviceStorage } from '~/platform/storage';
import { ApolloClient } from '~/server/graphql';

/** Forgotten at each sign-in by password. */
const askedKey = 'alreadyAskedForJoin';

/** The company's buildings that the user may join and hasn't. */
export const findOpenBuildings = async () => {
  const { data } = await ApolloClient.Client.query({
    query: GetBuildingsForSignupDomainsDocument,
    variables: { currentSubDomain: clientLabel() },
    fetchPolicy: 'no-cache',
  });
  return data?.getBuildingsForSignupDomains ?? [];
};

/** Offers the user once to join the company's other buildings, and answers whether that was done. */
export const askToJoinBuildings = async () => {
  if (await deviceStorage.getItem(askedKey)) return false;
  const buildings = await findOpenBuildings().catch(() => []); // asked again at the next start
  // Another home screen may have asked meanwhile.
  if (buildings.length === 0 || (await deviceStorage.getItem(askedKey))) return false;
  await deviceStorage.setItem(askedKey, 'true').catch(() => undefined); // then they are asked once more
  const { result } = showActionModal<true | undefined>({ screen: 'modal.joinBuildings', passProps: { buildings } });
  const isJoined = await result;
  await dismissModal();
  return Boolean(isJoined);
};
