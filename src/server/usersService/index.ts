export { useBlockedContent, useContentReporter, useFavoriteList, useIsFavorite } from './hooks';
export { type ReportedContent, UsersService } from './UsersService';
