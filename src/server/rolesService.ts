import { BuildingHasPermissionDocument, GetRoleListDocument, type RoleSearchByInput } from '~/graphql';
import { ApolloClient } from './graphql';

/** Whether that role holds the right in the building. */
export const buildingHasPermissions = async (condoId: string, roleId: string, permission: string) => {
  const variables = { roleId, condoId, permission };
  const { data } = await ApolloClient.Client.query({ query: BuildingHasPermissionDocument, variables });
  return data?.buildingHasPermission;
};

/** The roles that can be given, of one entity or of some buildings where these are told. */
export const getRoleOptions = async (
  entityId: string | null | undefined,
  condoIds: string[] | null | undefined,
  searchBy: RoleSearchByInput,
) => {
  const variables = { entityId: entityId || undefined, condoIds: condoIds ?? undefined, searchBy };
  const { data } = await ApolloClient.Client.query({ query: GetRoleListDocument, variables });
  return data?.getRoleList;
};
