import { type DateInput, readDate } from '~/core/dates';
import type { OverviewDocument } from './overviewDocument';

const newestFirst = <Item>(items: readonly Item[], dateOf: (item: Item) => DateInput) =>
  [...items].sort((one, other) => readDate(dateOf(other)).valueOf() - readDate(dateOf(one)).valueOf());

/** The three news and events that were written last. */
export const getLatestNews = ({ upcomingNews = [] }: Pick<OverviewDocument, 'upcomingNews'>) =>
  newestFirst(upcomingNews, ({ createdAt }) => createdAt).slice(0, 3);

export const getRecentActivity = ({ recentActivity = [] }: Pick<OverviewDocument, 'recentActivity'>) =>
  newestFirst(recentActivity, ({ date }) => date);
