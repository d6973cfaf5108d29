export { handleApolloError, hasErrorCode, type ToastRef } from './apolloError';
export { ApolloClient } from './client';
export { condoVar } from './condoVar';
export { closeLocker, openLocker } from './lockerFlags';
export { type ListUpdateItem, type PagedList, processUpdateSub } from './pagedList';
export { readIntoCache } from './readIntoCache';
