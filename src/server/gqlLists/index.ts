export { GqlList } from './GqlList';
export type { GqlListState, ListItem, ListSnapshot, PagedListSource } from './types';
export { useGqlList, useList } from './useGqlList';
