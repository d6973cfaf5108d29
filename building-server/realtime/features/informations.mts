import { newestFirst } from '../../building/days.mts';
import { canSeeInformation, type Information, informations } from '../../building/informations.mts';
import { toPlain } from '../../building/people.mts';
import { describePeople } from '../describePerson.mts';
import { describeInformation } from '../describePosts.mts';
import { type Caller, type Feature, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { text } from '../shapes.mts';

const describe = (caller: Caller, posts: Information[]) => ({
  ActuPosts: posts.map((post) => describeInformation(caller, post)),
  users: describePeople(
    caller,
    posts.map(({ createdBy }) => createdBy),
  ),
});

const feature: Feature = {
  publications: {
    ...pagedPublications({
      'information-feed': {
        list(caller, value, { searchText }) {
          const search = toPlain(`${searchText ?? ''}`);
          const condoIds = condosOf(caller, value);
          const posts = caller.building
            .list(informations)
            .filter((post) => post.condoIds.some((condoId) => condoIds.includes(condoId)))
            .filter(({ title, description }) => toPlain(`${title} ${description}`).includes(search))
            .filter((post) => canSeeInformation(caller, post))
            .sort(newestFirst);
          return listOf(
            posts,
            (shown) => describe(caller, shown),
            ({ createdAt }) => ({ date: createdAt }),
          );
        },
      },
    }),
    'information-detail': publication([text], (caller, id) => {
      const post = caller.building.get(informations, id);
      return describe(caller, post && canSeeInformation(caller, post) ? [post] : []);
    }),
  },
};
export default feature;
