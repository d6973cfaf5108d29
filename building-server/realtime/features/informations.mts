/*
 * Publishes the information posts a caller may read, as a searchable paged feed and one by one,
 * and hands the same find and describe to the activity feed. Posts are filtered by building and by
 * right before anything is described.
 */
import { newestFirst } from '../../building/days.mts';
import { toPlain } from '../../building/people.mts';
import { isReadIn } from '../../building/posts/actuality.mts';
import { canSeeInformation, type Information, informations } from '../../building/posts/informations.mts';
import { joinActivity } from '../activity.mts';
import { describePeople } from '../describePerson.mts';
import { describeInformation } from '../describePosts.mts';
import { type Caller, type Feature, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { text } from '../shapes.mts';

/**
 * The authors travel with the posts, so that a device can show their names without asking again.
 */
const describe = (caller: Caller, posts: Information[]) => ({
  ActuPosts: posts.map((post) => describeInformation(caller, post)),
  users: describePeople(
    caller,
    posts.map(({ createdBy }) => createdBy),
  ),
});

const find = (caller: Caller, condoIds: string[]) =>
  caller.building
    .list(informations)
    .filter((post) => isReadIn(caller, post, condoIds) && canSeeInformation(caller, post));

// Runs once, when the module loads.
joinActivity({ module: 'informations', find, describe });

const feature: Feature = {
  publications: {
    ...pagedPublications({
      'information-feed': {
        list(caller, value, { searchText }) {
          // A missing search text becomes an empty string, which every text includes, so nothing
          // is filtered out.
          const search = toPlain(`${searchText ?? ''}`);
          const posts = find(caller, condosOf(caller, value))
            .filter(({ title, description }) => toPlain(`${title} ${description}`).includes(search))
            .sort(newestFirst);
          // Gets all matches, but describe runs just on those the list shows.
          return listOf(
            posts,
            (shown) => describe(caller, shown),
            ({ createdAt }) => ({ date: createdAt }),
          );
        },
      },
    }),
    'information-detail': publication([text], (caller, id) => {
      // An unknown id and a hidden post both give empty lists, so the answer doesn't tell which it
      // was.
      const post = caller.building.get(informations, id);
      return describe(caller, post && canSeeInformation(caller, post) ? [post] : []);
    }),
  },
};
export default feature;
