/*
 * Turns the examples into posts for each condo that has the module, and decides who may read them
 * and how many still count as unread. One pass writes the posts together with their openings; the
 * table takes the former, the views the latter. The badge then looks for a view of the asker and
 * applies the same rule of sight as the reader does.
 */
import { countBadge } from '../badges.mts';
import { once, table } from '../building.mts';
import { condos, condosWith } from '../condos.mts';
import { byDaylight } from '../days.mts';
import { attachExamples, openedBy, papersOf, wordsFor } from '../examples.mts';
import { files } from '../files.mts';
import { idOf } from '../ids.mts';
import { peopleIn } from '../people.mts';
import { type Asker, hasRight, peopleWith } from '../rights.mts';
import { isInOneOf } from '../userGroups.mts';
import { viewId, views } from '../views.mts';
import { type ActualityPost, homeOf } from './actuality.mts';
import { informationExamples } from './informationExamples.mts';

/** News that the managers write for the people of their buildings. */
export type Information = ActualityPost;

const writeExamples = once((building) =>
  condosWith(building, 'informations').flatMap((condoId) => {
    const people = peopleIn(building, condoId);
    const authors = peopleWith(building, condoId, 'actuality.write');
    // Authors take turns by position. Without a manager the remainder is NaN, the lookup finds
    // nobody and the post keeps an empty author.
    const managers = authors.filter(({ role }) => role === 'manager');
    return informationExamples.map((example, index) => {
      const words = wordsFor(building, condoId, example);
      const { info } = building.get(condos, condoId) ?? {};
      // Ages grow by 31 hours from 3: the newest is 3 hours old, the next 34, the last of the 24
      // has 716, just under thirty days. The odd step spreads the hours over the day, and
      // byDaylight then adjusts them with the condo's time zone.
      const createdAt = byDaylight(new Date(Date.now() - (3 + index * 31) * 3_600_000), info?.timezone);
      const post: Information = {
        _id: idOf(`information ${condoId} ${index}`),
        condoId,
        condoIds: [condoId],
        createdBy: managers[index % managers.length]?._id ?? '',
        title: words.title,
        locate: words.place ?? '',
        description: words.text,
        attachments: attachExamples('info', { ...example, ...words }),
        pinned: example.isPinned ?? false,
        visibleToUserGroups: example.group ? [idOf(`group ${example.group} ${condoId}`)] : [],
        createdAt,
        updatedAt: createdAt,
      };
      // Nobody has opened the newest two.
      return { post, opened: index > 1 ? openedBy(post._id, post, people, index) : [] };
    });
  }),
);

export const informations = table((building) => writeExamples(building).map(({ post }) => post));
files.bring(() => papersOf(informationExamples.flatMap(({ en, fr }) => [en, fr])));
views.bring((building) => writeExamples(building).flatMap(({ opened }) => opened));

/** Managers also read what is meant for a group. */
export const canSeeInformation = (asker: Asker, post: Information) => {
  const { building, user } = asker;
  const { createdBy, visibleToUserGroups } = post;
  // Comes first, so even the author or a manager sees nothing without a home for the post.
  if (!homeOf(asker, post)) return false;
  return (
    createdBy === user._id ||
    user.role === 'manager' ||
    visibleToUserGroups.length === 0 ||
    isInOneOf(building, visibleToUserGroups, user._id)
  );
};

countBadge('information', (asker, condoId) => {
  const { building, user } = asker;
  if (!hasRight(asker, condoId, 'actuality.see')) return 0;
  // Own posts don't count as news, and one view of the asker is enough to drop a post.
  return building
    .list(informations)
    .filter(({ condoIds, createdBy }) => condoIds.includes(condoId) && createdBy !== user._id)
    .filter((post) => !building.get(views, viewId(post._id, user._id)) && canSeeInformation(asker, post)).length;
});
