// Made by `npm run graphql` from the schema and the documents: change those.
import { hookOfLazyQuery, hookOfMutation, hookOfQuery } from '../hooks';
import { documentOf, operation } from '../syntax';
import { FileAttachmentFragmentDoc, CommentFragmentDoc, type CommentFragment } from './shared';
import type * as schema from './schema';

export type AddCommentMutation = { __typename?: 'Mutation'; addComment: CommentFragment | null; };
export type AddCommentMutationVariables = { module: string; postId: string; text: string; attachments?: (string | { fileId?: string | null; type?: string | null })[] | null; channel?: string | null; condoId?: string | null };
export const AddCommentDocument = documentOf<AddCommentMutation, AddCommentMutationVariables>(operation('mutation', 'addComment', { module: 'String!', postId: 'String!', text: 'String!', attachments: '[FileInputType!]', channel: 'String', condoId: 'String' }, [['addComment', { arguments: { module: 'module', postId: 'postId', text: 'text', attachments: 'attachments', channel: 'channel', condoId: 'condoId' }, selections: ['...Comment'] }]]), [FileAttachmentFragmentDoc, CommentFragmentDoc]);
export const useAddCommentMutation = hookOfMutation(AddCommentDocument);
export type DeleteCommentMutation = { __typename?: 'Mutation'; deleteComment: boolean | null; };
export type DeleteCommentMutationVariables = { module: string; commentId: string };
export const DeleteCommentDocument = documentOf<DeleteCommentMutation, DeleteCommentMutationVariables>(operation('mutation', 'deleteComment', { module: 'String!', commentId: 'String!' }, [['deleteComment', { arguments: { module: 'module', commentId: 'commentId' } }]]));
export const useDeleteCommentMutation = hookOfMutation(DeleteCommentDocument);
export type EditCommentMutation = { __typename?: 'Mutation'; editComment: CommentFragment | null; };
export type EditCommentMutationVariables = { module: string; commentId: string; text: string; attachments?: (string | { fileId?: string | null; type?: string | null } | null)[] | null; channel?: string | null };
export const EditCommentDocument = documentOf<EditCommentMutation, EditCommentMutationVariables>(operation('mutation', 'editComment', { module: 'String!', commentId: 'String!', text: 'String!', attachments: '[FileInputType]', channel: 'String' }, [['editComment', { arguments: { module: 'module', commentId: 'commentId', text: 'text', attachments: 'attachments', channel: 'channel' }, selections: ['...Comment'] }]]), [FileAttachmentFragmentDoc, CommentFragmentDoc]);
export const useEditCommentMutation = hookOfMutation(EditCommentDocument);
export type GetCommentsQuery = { __typename?: 'Query'; list: { __typename?: 'Comments'; _id: string; count: number | null; page: { __typename?: 'CommentsPage'; items: CommentFragment[] | null; data: { __typename?: 'PageData'; endCursor: string | null; startCursor: string | null; } | null; } | null; } | null; };
export type GetCommentsQueryVariables = { cursor?: string | null; pageSize?: number | null; module?: string | null; postId?: string | null; channels?: string[] | null; searchBy?: schema.KesuCommentsQuery | null };
export const GetCommentsDocument = documentOf<GetCommentsQuery, GetCommentsQueryVariables>(operation('query', 'GetComments', { cursor: 'String', pageSize: 'Int', module: 'String', postId: 'String', channels: '[String!]', searchBy: 'KesuCommentsQuery' }, [['comments', { alias: 'list', arguments: { cursor: 'cursor', pageSize: 'pageSize', module: 'module', postId: 'postId', channels: 'channels', searchBy: 'searchBy' }, directives: [{"kind":"Directive","name":{"kind":"Name","value":"connection"},"arguments":[{"kind":"Argument","name":{"kind":"Name","value":"key"},"value":{"kind":"StringValue","value":"comments","block":false}}]}], selections: ['_id', 'count', ['page', { selections: [['items', { selections: ['...Comment'] }], ['data', { selections: ['endCursor', 'startCursor'] }]] }]] }]]), [FileAttachmentFragmentDoc, CommentFragmentDoc]);
export const useGetCommentsQuery = hookOfQuery(GetCommentsDocument);
export const useGetCommentsLazyQuery = hookOfLazyQuery(GetCommentsDocument);
