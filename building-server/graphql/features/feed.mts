import type { KesuListQuery } from '../../../src/graphql/generated/schema.ts';
import { idOf } from '../../building/ids.mts';
import { users } from '../../building/people.mts';
import { type Caller, hasRight } from '../caller.mts';
import { countComments, describeReactions, describeUser } from '../describe.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

interface Example {
  message: string;
  /** The title of an announcement. */
  title?: string;
  options?: string[];
}
const examples: Example[] = [
  { title: 'Fire drill', message: 'On Thursday at ten the alarm rings. Please take the stairs and meet by the canal.' },
  { message: 'The terrace is open again. Bring your lunch! #terrace' },
  { message: 'What shall we plant on the roof?', options: ['Tomatoes', 'Lavender', 'Sunflowers'] },
  { message: 'Thank you for 300 books in the exchange shelf. #books' },
  { title: 'New bicycle racks', message: 'Forty more places wait for you behind the building.' },
];

const describePosts = (caller: Caller, condoId: string) => {
  if (!hasRight(caller, condoId, 'kesu.see')) return [];
  const people = caller.building.list(users).filter(({ condos }) => condos.includes(condoId));
  return examples.flatMap(({ message, title, options }, index) => {
    const author = people[index * 3];
    if (!author) return [];
    const _id = idOf(`kesu ${condoId} ${index}`);
    const date = new Date(Date.now() - (index * 40 + 3) * 3_600_000).toISOString();
    return {
      _id,
      message,
      pinned: index === 0,
      condoIds: [condoId],
      isCommentable: true,
      createdBy: author._id,
      createdByUser: describeUser(author),
      createdAt: date,
      postedAt: date,
      updatedAt: date,
      postMetrics: { _id: idOf(`views ${_id}`), totalViews: 30 - index, uniqueViews: 20 - index },
      attachments: [],
      commentsCount: countComments(caller.building, 'kesu', _id),
      like: describeReactions(caller, 'kesu', _id),
      announcement: title ? { title } : null,
      poll: options && {
        multipleVotesAllowed: false,
        newOptionsAllowed: false,
        options: options.map((option, place) => ({ key: `${place + 1}`, option })),
      },
    };
  });
};

interface Request {
  condoId?: string | null;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: KesuListQuery | null;
}

const feature: Feature = {
  kesuPostList: answer(({ condoId, searchBy, ...page }: Request, caller) => {
    const { text, tags, onlyAnnouncements, onlyMine, onlyScheduledPosts } = searchBy ?? {};
    const posts = (condoId ? [condoId] : caller.user.condos).flatMap((id) => describePosts(caller, id));
    const found = posts
      .filter(({ message }) => message.toLowerCase().includes(text?.toLowerCase() ?? ''))
      .filter(({ message }) => !tags || tags.every((tag) => message.includes(`#${tag}`)))
      .filter(({ announcement }) => !onlyAnnouncements || announcement)
      .filter(({ createdBy }) => !onlyScheduledPosts && (!onlyMine || createdBy === caller.user._id));
    const pinned = condoId ? posts.find((post) => post.pinned) : undefined;
    return { ...pageOf(['kesu', condoId, searchBy], found, page), pinned: { _id: idOf(`pin ${condoId}`), pinned } };
  }),
  getKesuPost: answer(({ condoId, postId }: { condoId: string; postId: string }, caller) =>
    describePosts(caller, condoId).find(({ _id }) => _id === postId),
  ),
  tagsList: answer(({ searchBy, pageSize }: { searchBy: { text?: string | null }; pageSize: number }) => {
    const tags = examples.flatMap(({ message }) => message.match(/#\w+/g) ?? []).map((tag) => tag.slice(1));
    const found = tags.filter((tag) => tag.startsWith(searchBy.text ?? ''));
    const items = found.map((tag) => ({ _id: tag, originals: [tag], count: 1 }));
    return pageOf(['tags', searchBy], items, { pageSize });
  }),
  getVoteCounts: answer(({ module, postId, condoId }: { module: string; postId: string; condoId: string }) => ({
    _id: idOf(`votes ${postId} ${condoId}`),
    module,
    postId,
    condoId,
    votes: [
      { key: '1', count: 7 },
      { key: '2', count: 4 },
    ],
    userVotes: [],
    participants: 11,
  })),
};
export default feature;
