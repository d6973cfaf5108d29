import { comments } from '../../building/comments.mts';
import { newId } from '../../building/ids.mts';
import { type Information, informations } from '../../building/informations.mts';
import { users } from '../../building/people.mts';
import { rightsIn } from '../../building/roles.mts';
import { addView, views } from '../../building/views.mts';
import { describeFile, type FileInput } from '../../graphql/describe.mts';
import { checkRight } from '../checkRight.mts';
import { describePerson } from '../describePerson.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { condosOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, flag, list, optional, record, text } from '../shapes.mts';

const hasRight = ({ building, user }: Caller, condoId: string, right: string) =>
  rightsIn(building, user._id, condoId).includes(right);

const describe = ({ building }: Caller, post: Information) => ({
  ...post,
  type: 'information',
  commentCount: building.list(comments).filter(({ postId }) => postId === post._id).length,
  viewsCount: building.list(views).filter(({ targetId }) => targetId === post._id).length,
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
          .sort((a, b) => b.createdAt.getTime() - a.createdAt.getTime());
        return {
          entries: posts.map(({ _id, createdAt }) => ({ itemId: _id, date: createdAt })),
          documents(isShown) {
            const shown = posts.filter(({ _id }) => isShown(_id));
            const authors = shown.flatMap(({ createdBy }) => caller.building.get(users, createdBy) ?? []);
            return { ActuPosts: shown.map((post) => describe(caller, post)), users: authors.map(describePerson) };
          },
        };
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
        attachments: (files ?? []).map((file) => describeFile(building, 'info', file as FileInput)),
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
        attachments: files?.map((file) => describeFile(building, 'info', file as FileInput)) ?? attachments,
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
