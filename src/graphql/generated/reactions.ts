// Made by `npm run graphql` from the schema and the documents: change those.
import { hookOfLazyQuery, hookOfMutation, hookOfQuery } from '../hooks';
import { documentOf, fragment, operation } from '../syntax';
import { AvatarImageFragmentDoc, UserProfileFragmentDoc, UserEmailsFragmentDoc, UserFragmentDoc, type UserFragment } from './shared';
import type * as schema from './schema';

/**
 * Null is possible at two levels: `addLike` itself, then `count` within it. A reader has to check
 * both before using `total` or one of the four counts, which may be null in their turn.
 */
export type AddLikeMutation = { __typename?: 'Mutation'; addLike: { __typename?: 'LikeSummary'; _id: string; count: { __typename?: 'LikeCounts'; total: number | null; like: number | null; congrats: number | null; love: number | null; goodIdea: number | null; } | null; userOption: string | null; } | null; };
/**
 * `value` and `condoId` may be left out because their GraphQL types below, `Boolean` and `ID`,
 * carry no `!`. The other three do, so the compiler demands them.
 */
export type AddLikeMutationVariables = { module: schema.LikeableModules; postId: string; type: schema.LikeType; value?: boolean | null; condoId?: string | null };
/**
 * The operation keeps the name `addLike` from its document, while the TypeScript names start with
 * a capital. `condoId` is declared as `ID` here but as `String` in the two queries below; both
 * come out as `string` in the variable types.
 */
export const AddLikeDocument = documentOf<AddLikeMutation, AddLikeMutationVariables>(operation('mutation', 'addLike', { module: 'LikeableModules!', postId: 'ID!', type: 'LikeType!', value: 'Boolean', condoId: 'ID' }, [['addLike', { arguments: { module: 'module', postId: 'postId', type: 'type', value: 'value', condoId: 'condoId' }, selections: ['_id', ['count', { selections: ['total', 'like', 'congrats', 'love', 'goodIdea'] }], 'userOption'] }]]));
export const useAddLikeMutation = hookOfMutation(AddLikeDocument);
/**
 * `users` is typed by the fragment's own type because its selection is a single spread, `...User`,
 * with no field beside it.
 */
export type GetLikersQuery = { __typename?: 'Query'; getLikers: { __typename?: 'LikeUsers'; userIds: string[] | null; users: UserFragment[] | null; } | null; };
export type GetLikersQueryVariables = { module: schema.LikeableModules; postId: string; type: schema.LikeType; condoId?: string | null };
/**
 * The tree names the fragment only as `'...User'`, so its definition travels in the list behind
 * it. `UserFragmentDoc` comes last, after the fragments that it spreads.
 */
export const GetLikersDocument = documentOf<GetLikersQuery, GetLikersQueryVariables>(operation('query', 'GetLikers', { module: 'LikeableModules!', postId: 'ID!', type: 'LikeType!', condoId: 'String' }, [['getLikers', { arguments: { module: 'module', postId: 'postId', type: 'type', condoId: 'condoId' }, selections: ['userIds', ['users', { selections: ['...User'] }]] }]]), [UserProfileFragmentDoc, AvatarImageFragmentDoc, UserEmailsFragmentDoc, UserFragmentDoc]);
export const useGetLikersQuery = hookOfQuery(GetLikersDocument);
export const useGetLikersLazyQuery = hookOfLazyQuery(GetLikersDocument);
export type LikeUsersFragment = { __typename?: 'LikeUsers'; users: UserFragment[] | null; userIds: string[] | null; };
/**
 * This constant has to stand above `GetAllLikersDocument`, which reads it while the module loads;
 * a `const` can't be read before its own line has run.
 */
export const LikeUsersFragmentDoc = documentOf<LikeUsersFragment>(fragment('LikeUsers', 'LikeUsers', [['users', { selections: ['...User'] }], 'userIds']), [UserProfileFragmentDoc, AvatarImageFragmentDoc, UserEmailsFragmentDoc, UserFragmentDoc]);
export type GetAllLikersQuery = { __typename?: 'Query'; getAllLikers: { __typename?: 'AllLikeUsers'; like: LikeUsersFragment | null; congrats: LikeUsersFragment | null; love: LikeUsersFragment | null; goodIdea: LikeUsersFragment | null; } | null; };
export type GetAllLikersQueryVariables = { module: schema.LikeableModules; postId: string; condoId?: string | null };
/**
 * The four selections share one fragment, yet it is listed once. `LikeUsersFragmentDoc` ends the
 * list since it spreads `User`, whose documents come before it.
 */
export const GetAllLikersDocument = documentOf<GetAllLikersQuery, GetAllLikersQueryVariables>(operation('query', 'GetAllLikers', { module: 'LikeableModules!', postId: 'ID!', condoId: 'String' }, [['getAllLikers', { arguments: { module: 'module', postId: 'postId', condoId: 'condoId' }, selections: [['like', { selections: ['...LikeUsers'] }], ['congrats', { selections: ['...LikeUsers'] }], ['love', { selections: ['...LikeUsers'] }], ['goodIdea', { selections: ['...LikeUsers'] }]] }]]), [UserProfileFragmentDoc, AvatarImageFragmentDoc, UserEmailsFragmentDoc, UserFragmentDoc, LikeUsersFragmentDoc]);
export const useGetAllLikersQuery = hookOfQuery(GetAllLikersDocument);
export const useGetAllLikersLazyQuery = hookOfLazyQuery(GetAllLikersDocument);
