import { Meteor } from '~/server/meteor';
import { readNewest } from '~/server/pagedPublications';
import type { readPost } from './newsRules';

/** The ids of the user's newest posts that say just that. */
export const findNews = async ({ condoIds: [condoId], title, description }: ReturnType<typeof readPost>) => {
  const newest = await readNewest('ActuPosts', { subscription: 'information-feed', condoId, pageSize: 10 });
  return newest
    .filter((post) => post.createdBy === Meteor.userId && post.title === title && post.description === description)
    .map(({ _id }) => _id);
};
