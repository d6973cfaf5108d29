import { type Attachment, attach } from './attachments.mts';
import type { Building } from './building.mts';
import type { Comment } from './comments.mts';
import { condos } from './condos.mts';
import { byDaylight } from './days.mts';
import type { StoredFile } from './files.mts';
import { idOf } from './ids.mts';
import { writePdf } from './pdf.mts';
import type { User } from './people.mts';
import { type Picture, pictureFile } from './pictures.mts';
import { type View, viewId } from './views.mts';

// What posts that are there from the start have in common.

const hour = 3_600_000;
const day = 24 * hour;

/** The newest was written just now, the others in the working hours of the last weeks. */
export const writtenAt = (place: number) => {
  if (place === 0) return byDaylight(new Date(Date.now() - hour / 2));
  const daysAgo = (place - 1) * 0.75;
  const midnight = Math.floor(Date.now() / day) * day;
  return new Date(midnight - (1 + Math.floor(daysAgo)) * day + (16.6 - (daysAgo % 1) * 10) * hour);
};

/** In French where the building stands in France. */
export const wordsFor = <Words,>(building: Building, condoId: string, { en, fr }: { en: Words; fr: Words }) =>
  building.get(condos, condoId)?.info?.countryIso === 'FR' ? fr : en;

interface Illustrated {
  pictures?: Picture[];
  /** A document, with the lines that it says. */
  paper?: { name: string; lines: string[] };
}

const paperFile = ({ name, lines }: NonNullable<Illustrated['paper']>): StoredFile => ({
  _id: idOf(`paper ${name} ${lines[0]}`),
  name,
  mime: 'application/pdf',
  content: writePdf([lines.map((line) => line.replaceAll('’', "'"))]), // which its font lacks
});

export const attachExamples = (source: string, { pictures = [], paper }: Illustrated): Attachment[] =>
  [...pictures.map(pictureFile), ...(paper ? [paperFile(paper)] : [])].map((file) => attach(source, file));

/** The files of these documents, each once. */
export const papersOf = (examples: Illustrated[]) => {
  const papers = examples.flatMap(({ paper }) => (paper ? [paperFile(paper)] : []));
  return [...new Map(papers.map((paper) => [paper._id, paper])).values()];
};

interface Post {
  _id: string;
  condoId: string;
  createdBy: string;
  createdAt: Date;
}

/** Comments from the first one, by people who take turns. What begins with a dash is the author's own. */
export const writeThread = (module: string, post: Post, lines: string[] = [], people: User[], turn: number) =>
  lines.map((line, place): Comment => {
    const isOwn = line.startsWith('- ');
    const others = people.filter(({ _id }) => _id !== post.createdBy);
    const age = Date.now() - post.createdAt.getTime();
    const createdAt = new Date(post.createdAt.getTime() + Math.min((place + 1) * 0.7 * hour, (age * (place + 1)) / 9));
    return {
      _id: idOf(`comment ${post._id} ${place}`),
      module,
      postId: post._id,
      condoId: post.condoId,
      channel: 'public',
      authorId: isOwn ? post.createdBy : (others[(turn * 5 + place * 3) % others.length]?._id ?? ''),
      text: isOwn ? line.slice(2) : line,
      attachments: [],
      createdAt,
      updatedAt: createdAt,
    };
  });

export const openedAt = (targetId: string, userId: string, lastView: Date): View => ({
  _id: viewId(targetId, userId),
  targetId,
  userId,
  count: 1,
  lastView,
});

/** Most have opened it, others each time. */
export const openedBy = (targetId: string, { createdBy, createdAt }: Post, people: User[], turn: number) =>
  people
    .filter(({ _id }, place) => _id !== createdBy && (place + turn) % 8 > 0)
    .map(({ _id }) => openedAt(targetId, _id, createdAt));
