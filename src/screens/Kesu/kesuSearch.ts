import type { KesuListQuery } from '~/graphql/generated/schema';
import type { KesuPost } from './kesuPost';

const filters = ['onlyAnnouncements', 'onlyMine', 'onlyScheduledPosts'] as const;

type Filter = (typeof filters)[number];
export type FeedFilter = Filter | 'allPosts';

/** What the list of posts is asked for: a text or a hashtag, and one filter. */
export interface KesuSearch extends Partial<Record<Filter, true>> {
  text?: string;
  /** One, with its "#". */
  tags?: string[] | null;
}

export const toQuery = ({ tags, ...search }: KesuSearch): KesuListQuery => ({
  ...search,
  tags: tags?.[0] ? [tags[0].replace('#', '')] : null,
});

/** The search of a text as it stands in the search bar: a hashtag when it begins like one. */
export const searchText = (search: KesuSearch, typed: string): KesuSearch => {
  const text = typed.trim();
  return text.startsWith('#') ? { ...search, text: '', tags: [text] } : { ...search, text, tags: null };
};

/** The search of a hashtag that was pressed takes the place of a text. */
export const searchHashtag = ({ text, ...search }: KesuSearch, hashtag: string): KesuSearch => ({
  ...search,
  tags: [hashtag],
});

/** Any entry counts, whatever it holds. */
export const hasFilter = (search: KesuSearch) => Object.keys(search).length > 1;

export const getFilter = (search: KesuSearch): FeedFilter => filters.find((filter) => search[filter]) ?? 'allPosts';

/** Whether the list leaves anything out. */
export const isNarrowed = (search: KesuSearch) =>
  Boolean(search.text || search.tags?.length) || getFilter(search) !== 'allPosts';

/** Another filter keeps the text, and drops the hashtag. */
export const chooseFilter = ({ text }: KesuSearch, filter: FeedFilter): KesuSearch =>
  filter === 'allPosts' ? { text } : { text, [filter]: true };

/** Whether a post that was just written belongs in the list that is shown: it may be for other buildings alone. */
export const belongsIn = ({ onlyAnnouncements, onlyScheduledPosts }: KesuSearch, post: KesuPost, condoId: string) => {
  if (post.condoIds && !post.condoIds.includes(condoId)) return false;
  if (post.schedule?.scheduleDate) return Boolean(onlyScheduledPosts);
  return !onlyScheduledPosts && (!onlyAnnouncements || Boolean(post.announcement));
};

/** The banner of a planned post: when it appears. */
export const getPlannedDate = (search: KesuSearch, post: KesuPost, now = Date.now()) => {
  const date = post.schedule?.scheduleDate ?? post.postedAt;
  return search.onlyScheduledPosts && date && new Date(date).getTime() > now ? date : undefined;
};
