// Made by `npm run graphql` from the schema and the documents: change those.
import { hookOfLazyQuery, hookOfMutation, hookOfQuery } from '../hooks';
import { documentOf, operation } from '../syntax';
import { HidDataContainerFragmentDoc, type HidDataContainerFragment, HidIntegConfigFragmentDoc, type HidIntegConfigFragment } from './links';

export type GetHidInvitationCodeQuery = { __typename?: 'Query'; query: HidDataContainerFragment | null; };
export type GetHidInvitationCodeQueryVariables = { condoId: string };
export const GetHidInvitationCodeDocument = documentOf<GetHidInvitationCodeQuery, GetHidInvitationCodeQueryVariables>(operation('query', 'getHidInvitationCode', { condoId: 'ID!' }, [['getHidInvitationCode', { alias: 'query', arguments: { condoId: 'condoId' }, selections: ['...HidDataContainer'] }]]), [HidDataContainerFragmentDoc]);
export const useGetHidInvitationCodeQuery = hookOfQuery(GetHidInvitationCodeDocument);
export const useGetHidInvitationCodeLazyQuery = hookOfLazyQuery(GetHidInvitationCodeDocument);
export type CancelHidInvitationCodeMutation = { __typename?: 'Mutation'; query: boolean | null; };
export type CancelHidInvitationCodeMutationVariables = { condoId: string; invitationId: string };
export const CancelHidInvitationCodeDocument = documentOf<CancelHidInvitationCodeMutation, CancelHidInvitationCodeMutationVariables>(operation('mutation', 'cancelHidInvitationCode', { condoId: 'ID!', invitationId: 'String!' }, [['cancelHidInvitationCode', { alias: 'query', arguments: { condoId: 'condoId', invitationId: 'invitationId' } }]]));
export const useCancelHidInvitationCodeMutation = hookOfMutation(CancelHidInvitationCodeDocument);
export type GetHidIntegConfigQuery = { __typename?: 'Query'; query: HidIntegConfigFragment | null; };
export type GetHidIntegConfigQueryVariables = { condoId: string };
export const GetHidIntegConfigDocument = documentOf<GetHidIntegConfigQuery, GetHidIntegConfigQueryVariables>(operation('query', 'getHidIntegConfig', { condoId: 'ID!' }, [['getHidIntegConfig', { alias: 'query', arguments: { condoId: 'condoId' }, selections: ['...HidIntegConfig'] }]]), [HidIntegConfigFragmentDoc]);
export const useGetHidIntegConfigQuery = hookOfQuery(GetHidIntegConfigDocument);
export const useGetHidIntegConfigLazyQuery = hookOfLazyQuery(GetHidIntegConfigDocument);
export type GetHidCardNumberQuery = { __typename?: 'Query'; query: HidDataContainerFragment | null; };
export type GetHidCardNumberQueryVariables = { condoId: string; deviceId: string };
export const GetHidCardNumberDocument = documentOf<GetHidCardNumberQuery, GetHidCardNumberQueryVariables>(operation('query', 'getHidCardNumber', { condoId: 'ID!', deviceId: 'String!' }, [['getHidCardNumber', { alias: 'query', arguments: { condoId: 'condoId', deviceId: 'deviceId' }, selections: ['...HidDataContainer'] }]]), [HidDataContainerFragmentDoc]);
export const useGetHidCardNumberQuery = hookOfQuery(GetHidCardNumberDocument);
export const useGetHidCardNumberLazyQuery = hookOfLazyQuery(GetHidCardNumberDocument);
