export { useBlockedContent, useContentReporter, useFavoriteList, useIsFavorite, useReportedContent } from './hooks';
export { type ReportedContent, UsersService } from './UsersService';
