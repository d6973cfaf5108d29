import { comments } from '../../building/comments.mts';
import { newestFirst } from '../../building/days.mts';
import { newId } from '../../building/ids.mts';
import { type Information, informations } from '../../building/informations.mts';
import { addView } from '../../building/views.mts';
import { hasRight } from '../../graphql/caller.mts';
import { describeFiles, describeViews } from '../../graphql/describe.mts';
import { checkRight } from '../checkRight.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, flag, list, optional, record, text } from '../shapes.mts';

const describe = ({ building }: Caller, post: Information) => ({
  ...post,
  type: 'information',
  commentCount: building.list(comments).filter(({ postId }) => postId === post._id).length,
  viewsCount: describeViews(building, post._id).uniqueViews,
});

/** A post that the caller may change. */
const findOwn = (caller: Caller, id: string, right: string) => {
  const post = caller.building.get(informations, id);
  if (!post) throw new ServerError(404, 'Post not found');
  checkRight(caller, post.condoId, right);
  return post;
};

const setPinned = (pinned: boolean) =>
  method([text, text, text], (caller, _condoId, _kind, id) => {
    findOwn(caller, id, 'actuality.write');
    caller.building.update(informations, id, { pinned });
  });

const isPost = record({
  title: text,
  description: text,
  locate: optional(text),
  condoId: text,
  condoIds: optional(list(text)),
  files: optional(list(anything)),
  pinned: optional(flag),
  visibleToUserGroups: optional(list(text)),
});

const feature: Feature = {
  publications: pagedPublications({
    'information-feed': {
      list(caller, value, { searchText }) {
        const search = typeof searchText === 'string' ? searchText.toLowerCase() : '';
        const condoIds = condosOf(caller, value).filter((condoId) => hasRight(caller, condoId, 'actuality.see'));
        const posts = caller.building
          .list(informations)
          .filter((post) => post.condoIds.some((condoId) => condoIds.includes(condoId)))
          .filter(({ title, description }) => `${title} ${description}`.toLowerCase().includes(search))
          .sort(newestFirst);
        const describePosts = (shown: Information[]) => ({
          ActuPosts: shown.map((post) => describe(caller, post)),
          users: describePeople(
            caller,
            shown.map(({ createdBy }) => createdBy),
          ),
        });
        return listOf(posts, describePosts, ({ createdAt }) => ({ date: createdAt }));
      },
    },
  }),
  methods: {
    'module-actu-create-post': method([isPost], (caller, { files, condoIds, ...post }) => {
      const { building, user } = caller;
      checkRight(caller, post.condoId, 'actuality.write');
      const now = new Date();
      return building.put(informations, {
        _id: newId(),
        condoId: post.condoId,
        condoIds: condoIds ?? [post.condoId],
        createdBy: user._id,
        title: post.title,
        locate: post.locate ?? '',
        description: post.description,
        attachments: describeFiles(building, 'info', files),
        pinned: post.pinned ?? false,
        allowComment: true,
        visibleToUserGroups: post.visibleToUserGroups ?? [],
        createdAt: now,
        updatedAt: now,
      })._id;
    }),
    'module-actu-edit-post': method([text, isPost], (caller, id, { files, title, description, ...post }) => {
      const { building } = caller;
      const { attachments } = findOwn(caller, id, 'actuality.edit');
      const now = new Date();
      building.update(informations, id, {
        title,
        description,
        locate: post.locate ?? '',
        attachments: files ? describeFiles(building, 'info', files) : attachments,
        visibleToUserGroups: post.visibleToUserGroups ?? [],
        updatedAt: now,
        editedAt: now,
      });
      return id;
    }),
    'module-actu-view-by-id': method([anything, text], ({ building, user }, _nobody, id) => {
      addView(building, id, user._id);
    }),
    'module-actu-post-delete': method([text], (caller, id) => {
      findOwn(caller, id, 'actuality.delete');
      caller.building.remove(informations, id);
    }),
    'pin-post': setPinned(true),
    'unpin-post': setPinned(false),
  },
};
export default feature;
