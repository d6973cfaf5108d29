import { extname } from 'node:path';
import { type Attachment, attach } from './attachments.mts';
import { type Building, once, type Row, table } from './building.mts';
import { condosWith } from './condos.mts';
import { wordsFor, writtenAt } from './examples.mts';
import { addressOfFile, files, type StoredFile } from './files.mts';
import { idOf } from './ids.mts';
import { writePdf } from './pdf.mts';
import { managersIn, peopleIn, users } from './people.mts';
import { pictureFile } from './pictures.mts';
import { Refusal } from './refusal.mts';
import { type Asker, checkCondo } from './rights.mts';

/** A document as the managers have filed it: its pages, or a picture. */
interface Paper {
  name: string;
  pages?: string[][];
  picture?: Parameters<typeof pictureFile>[0];
  /** Lines of a letter, as a word processor keeps them. */
  letter?: string[];
}

const fileOf = (condoId: string, { name, pages, picture, letter = [] }: Paper): StoredFile => {
  if (picture) return pictureFile(picture);
  const _id = idOf(`paper ${name} ${condoId}`);
  if (pages) return { _id, name: `${name}.pdf`, mime: 'application/pdf', content: writePdf(pages) };
  const lines = letter.map((line) => `${line.replace(/[^ -~]/g, (sign) => `\\u${sign.charCodeAt(0)}?`)}\\par`);
  return { _id, name: `${name}.doc`, mime: 'application/msword', content: `{\\rtf1\\ansi ${lines.join('\n')}}` };
};

// What the managers file for one person

interface UserPaper extends Row {
  fileId: string;
  userId: string;
  condoId: string;
  title: string;
  date: Date;
  fileLink: string;
  ext?: string;
  type: 'image' | 'document';
  fileInfo: { mime: string };
}

const personalPapers: { en: Paper; fr: Paper }[] = [
  {
    en: {
      name: 'Lease',
      pages: [
        ['Lease', 'Between the house and its occupant.'],
        ['Signed', 'In good spirits.'],
      ],
    },
    fr: {
      name: 'Bail',
      pages: [
        ['Bail', 'Entre la maison et son occupant.'],
        ['Signé', 'De bonne humeur.'],
      ],
    },
  },
  { en: { name: 'Key handover', picture: 'keys' }, fr: { name: 'Remise des clés', picture: 'keys' } },
  {
    en: { name: 'Charges of the year', letter: ['January: £42', 'February: £40'] },
    fr: { name: 'Charges de l’année', letter: ['Janvier : 42 €', 'Février : 40 €'] },
  },
];

const writeUserPapers = once((building) =>
  ['Quai Lumière', 'Weaver Court'].flatMap((house) => {
    const condoId = idOf(house);
    const papers = personalPapers.map((words, index) => {
      const paper = wordsFor(building, condoId, words);
      return { condoId, title: paper.name, date: writtenAt(index * 30 + 4), file: fileOf(condoId, paper) };
    });
    const occupants = peopleIn(building, condoId).filter(({ role }) => role === 'occupant');
    return occupants.flatMap(({ _id: userId }) => papers.map((paper) => ({ ...paper, userId })));
  }),
);

files.bring((building) => writeUserPapers(building).map(({ file }) => file));

export const userPapers = table<UserPaper>((building) =>
  writeUserPapers(building).map(({ file, ...paper }) => ({
    ...paper,
    _id: idOf(`${file._id} for ${paper.userId}`),
    fileId: file._id,
    fileLink: addressOfFile(building, 'user', file._id),
    // The servers know pictures by their kind alone.
    ...(!file.mime.startsWith('image/') && { ext: extname(file.name).slice(1) }),
    type: file.mime.startsWith('image/') ? 'image' : 'document',
    fileInfo: { mime: file.mime },
  })),
);

/** Papers concern the person, and the managers of a building where that person is. */
export const checkPapers = ({ building, user }: Asker, condoId: string, userId: string) => {
  checkCondo({ building, user }, condoId);
  const isManager = user.role === 'manager' && building.get(users, userId)?.condos.includes(condoId);
  if (userId !== user._id && !isManager) throw new Refusal('FORBIDDEN', 'Not yours to read');
};

/** What somebody has still to pay: everybody another sum. */
export const getDueAmount = (building: Building, condoId: string, userId: string) =>
  120.5 +
  15 *
    Math.max(
      peopleIn(building, condoId).findIndex(({ _id }) => _id === userId),
      0,
    );

// What everybody in a building can read

interface UsefulFolder extends Row {
  condoId: string;
  name: string;
}

export interface UsefulDocument extends Row {
  condoId: string;
  sectionId?: string;
  name: string;
  /** A text is written in HTML. */
  type: 'text' | 'file';
  content: string | Attachment;
  updatedAt: Date;
  updatedBy: string;
}

interface Article extends Paper {
  folder?: string;
  html?: string;
}

const articles: { en: Article[]; fr: Article[] } = {
  en: [
    {
      name: 'Welcome to the house',
      html: '<h1>Welcome</h1><p>The bins are behind the lift. <b>Blue</b> is paper.</p>',
    },
    {
      folder: 'Safety',
      name: 'In case of fire',
      pages: [
        ['In case of fire', 'Leave by the stairs. The lift stays where it is.'],
        ['Meeting point', 'By the old lime tree, across the street.'],
        ['Numbers', 'Fire service: 999'],
      ],
    },
    { folder: 'Safety', name: 'First aid kits', html: '<p>One hangs on each floor, beside the kitchen.</p>' },
    { folder: 'Rules', name: 'House rules', pages: [['House rules', 'Be kind. Close the door.']] },
    { folder: 'Rules', name: 'The courtyard', picture: 'terrace' },
  ],
  fr: [
    {
      name: 'Bienvenue',
      html: '<h1>Bienvenue</h1><p>Les poubelles sont derrière l’ascenseur. <b>Bleu</b> : papier.</p>',
    },
    {
      folder: 'Sécurité',
      name: 'En cas d’incendie',
      pages: [
        ['En cas d’incendie', 'Sortez par les escaliers. L’ascenseur reste où il est.'],
        ['Point de rencontre', 'Sous le vieux tilleul, en face.'],
      ],
    },
    { folder: 'Règles', name: 'Règlement intérieur', pages: [['Règlement', 'Soyez gentils. Fermez la porte.']] },
    { folder: 'Règles', name: 'La cour', picture: 'terrace' },
  ],
};

const folderId = (name: string, condoId: string) => idOf(`folder ${name} ${condoId}`);

/** An empty folder too, as they are before somebody has time. */
export const usefulFolders = table<UsefulFolder>((building) =>
  condosWith(building, 'usefulDocs').flatMap((condoId) => {
    const names = wordsFor(building, condoId, articles).flatMap(({ folder }) => folder ?? []);
    return [...new Set([...names, wordsFor(building, condoId, { en: 'Forms', fr: 'Formulaires' })])].map((name) => ({
      _id: folderId(name, condoId),
      condoId,
      name,
    }));
  }),
);

const writeArticles = once((building) =>
  condosWith(building, 'usefulDocs').flatMap((condoId) =>
    wordsFor(building, condoId, articles).map((article) => ({
      condoId,
      article,
      file: article.html ? undefined : fileOf(condoId, article),
    })),
  ),
);

files.bring((building) => writeArticles(building).flatMap(({ file }) => file ?? []));

export const usefulDocuments = table<UsefulDocument>((building) =>
  writeArticles(building).map(({ condoId, article, file }, index) => ({
    _id: idOf(`useful ${article.name} ${condoId}`),
    condoId,
    ...(article.folder && { sectionId: folderId(article.folder, condoId) }),
    name: article.name,
    type: file ? 'file' : 'text',
    content: file ? attach('user', file) : (article.html ?? ''),
    updatedAt: writtenAt(index * 5 + 3),
    updatedBy: managersIn(building, condoId)[0]?._id ?? building.list(users)[0]?._id ?? '',
  })),
);
