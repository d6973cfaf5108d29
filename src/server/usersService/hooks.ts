import { useMemo } from 'react';
import { useSubscribeToObservable } from '~/core/hooks';
import { useStream } from '~/server/meteor';
import { UsersService } from './UsersService';

export const useFavoriteList = () => useSubscribeToObservable(UsersService.favoritesList);

export const useIsFavorite = (userId: string) => useSubscribeToObservable(UsersService.watchIsFavorite(userId));

/** All that the user has reported, by its id. */
export const useReportedContent = () => {
  const reports = UsersService.watchReportedContent();
  return useStream(reports, () => reports.value);
};

/** Whether the user has reported the content and doesn't want to see it again. */
export const useBlockedContent = (contentId: string) => useReportedContent().get(contentId)?.isBlocked ?? false;

/** The ids of all that the user has reported. */
export const useContentReporter = () => {
  const reports = useReportedContent();
  return useMemo(() => [...reports.keys()], [reports]);
};
