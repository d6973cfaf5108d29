import { CombinedGraphQLErrors, type OperationVariables, type TypedDocumentNode } from '@apollo/client';
import {
  DataFromQrCodeDocument,
  type DataFromQrCodeOptions,
  GetResourcesLightDocument,
  type GetResourcesOptions,
  GetResourcesTakenSlotsDocument,
  GetSensorsProviderDocument,
  GetSpacesListDocument,
  GetUbigreenLocationsDocument,
  GetZebreLocationsDocument,
  type SensorLocationFragment,
  ToggleResourceAsFavoriteDocument,
  WxSolutionsLocationsDocument,
} from '~/graphql';
import { ApolloClient } from './graphql';
import { Meteor, withoutNulls } from './meteor';
import type { CreditSettings } from './occupantService';
import { sendChange } from './sendOnce';

/** The server's answer of the moment. Whoever asks the same while it is under way shares it: the client sees to that. */
const ask = async <Data, Variables extends OperationVariables>(
  query: TypedDocumentNode<Data, Variables>,
  variables: Variables,
) => (await ApolloClient.Client.query<Data>({ query, variables, fetchPolicy: 'no-cache' })).data;

/** What can be booked in a building. */
export const getCondoResources = async (condoId: string, options?: GetResourcesOptions) =>
  (await ask(GetResourcesLightDocument, { condoId, options }))?.getResources ?? [];

/** Nothing when the server refuses. */
export const getResource = async (condoId: string, resourceId: string, options?: GetResourcesOptions) => {
  try {
    return (await getCondoResources(condoId, { ...options, resourceIds: [resourceId] }))[0];
  } catch (error) {
    console.warn('A resource could not be read', error);
    return undefined;
  }
};

/** The same resources with nothing but their slots. */
export const getCondoTakenSlots = async (condoId: string, options: GetResourcesOptions) =>
  (await ask(GetResourcesTakenSlotsDocument, { condoId, options }))?.getResources ?? [];

/** Answers whether the resource is starred now; when the server refuses, it is as before. */
export const setResourceAsFavorite = async (resourceId: string, isFavorite: boolean) => {
  try {
    const { data } = await sendChange(() =>
      ApolloClient.Client.mutate({
        mutation: ToggleResourceAsFavoriteDocument,
        variables: { resourceId, isFavorite },
        fetchPolicy: 'no-cache',
      }),
    );
    return data?.toggleResourceAsFavorite?.isFavorite ?? isFavorite;
  } catch {
    return !isFavorite;
  }
};

/** What a code on a door, a desk or a machine stands for; null for one that the server doesn't know, or refuses. */
export const getDataFromQrCode = async (code: string, options?: DataFromQrCodeOptions) => {
  try {
    return (await ask(DataFromQrCodeDocument, { code, options }))?.query ?? null;
  } catch (error) {
    // A server that isn't reached says nothing about the code.
    if (CombinedGraphQLErrors.is(error)) return null;
    throw error;
  }
};

/** The spaces that stand on the floor plans. */
export const getSpaceList = async (condoId: string, floorIds: string[] = []) => {
  const searchBy = { onMap: true, ...(floorIds.length > 0 && { floorIds }) };
  try {
    return (await ask(GetSpacesListDocument, { condoId, pageSize: 5000, searchBy }))?.list?.page?.items ?? [];
  } catch {
    return [];
  }
};

type SensorLocation = Omit<SensorLocationFragment, '__typename'>;

const locationDocuments: Partial<
  Record<string, TypedDocumentNode<{ query: SensorLocation[] | null }, { condoId: string }>>
> = {
  wxSolutions: WxSolutionsLocationsDocument,
  zebre: GetZebreLocationsDocument,
  ubigreen: GetUbigreenLocationsDocument,
};

/** The building's sensors, and which places they find occupied at the moment. */
export const getSensorLocations = async (condoId: string) => {
  try {
    const variables = { condoId };
    const { data } = await ApolloClient.Client.query({ query: GetSensorsProviderDocument, variables });
    const locations = locationDocuments[data?.query ?? ''];
    return (locations && (await ask(locations, variables))?.query) ?? [];
  } catch {
    return [];
  }
};

/** A value with its names, which `getTextForLang` reads with the prefix "value-". */
export interface ResourceOption<Key = string> {
  key: Key;
  [name: `value-${string}`]: string;
}

/** What the resources of a building can be searched by. */
export interface ResourceFilterOptions {
  /** With how many there are. */
  typeOptions: (ResourceOption & { number?: number })[];
  /** Their names are texts of ours: "RESERVATION__SVC_" with the service in capitals. */
  availableServices: string[];
  tagOptions: string[];
  floorOptions: ResourceOption<number>[];
  haveHalfDay?: boolean;
}

/** Null when the server refuses. */
export const getResourcesFilterOptions = async (
  condoId: string,
  criteria?: { types: string[] },
): Promise<ResourceFilterOptions | null> => {
  const call = Meteor.call<Partial<ResourceFilterOptions> | null>('get-resource-filter-option', condoId, criteria);
  const answer = await call.then(
    (options) => withoutNulls(options) ?? {},
    () => null,
  );
  return answer && { typeOptions: [], availableServices: [], tagOptions: [], floorOptions: [], ...answer };
};

/** How many seats the largest resource has. */
export const getResourcesMaxCapacity = (condoId: string) => Meteor.call<number>('get-resources-max-capacity', condoId);

/** What the credits of the user's company are worth, or the user's own; nothing when the server refuses. */
export const getEntityCreditsSettings = (condoId: string) =>
  Meteor.call<CreditSettings | null>('entity-get-credits-settings', condoId).catch(() => undefined);
export const getOccupantCreditsSettings = (condoId: string) =>
  Meteor.call<CreditSettings | null>('occupant-get-credits-settings', condoId).catch(() => undefined);
