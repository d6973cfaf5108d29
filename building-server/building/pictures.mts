import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { StoredFile } from './files.mts';
import { idOf } from './ids.mts';
import { toPlain } from './people.mts';

/** What people show in posts, news, events and ads, and what rooms, services and meals look like. */
const pictures = [
  'appleTart',
  'beehives',
  'bicycles',
  'blackbird',
  'books',
  'cake',
  'canteen',
  'coffee',
  'concert',
  'curry',
  'desk',
  'fish',
  'keys',
  'laundry',
  'lift',
  'lobby',
  'lounge',
  'meetingRoom',
  'monitor',
  'parcels',
  'pasta',
  'plants',
  'quay',
  'roofGarden',
  'salad',
  'soup',
  'studentRoom',
  'terrace',
  'tools',
  'umbrella',
  'vegetables',
  'yoga',
] as const;
export type Picture = (typeof pictures)[number];

const root = join(import.meta.dirname, 'pictures');

/** Read once, since many posts show the same ones. */
const contents = new Map<string, Buffer>();
const read = (path: string) => {
  const content = contents.get(path) ?? readFileSync(join(root, path));
  contents.set(path, content);
  return content;
};

/** The stored file of a picture: `attach` makes a reference of it, its `_id` is what others need. */
export const pictureFile = (picture: Picture): StoredFile => ({
  _id: idOf(`picture ${picture}`),
  name: `${picture}.webp`,
  mime: 'image/webp',
  content: read(`${picture}.webp`),
});

export const createPictureFiles = () => pictures.map(pictureFile);

/** The picture that a text speaks of, or one that suits any. */
export const pictureFor = (text: string): Picture =>
  pictures.find((picture) => text.includes(picture.replace(/[A-Z].*/, ''))) ?? 'quay';

/** The bees on the roof come home, for some seconds. */
export const filmFile = (): StoredFile => ({
  _id: idOf('film bees'),
  name: 'bees.mp4',
  mime: 'video/mp4',
  content: read('bees.mp4'),
  stillId: pictureFile('beehives')._id,
});

/** The picture of a building or a person, which has their name; nothing for one that has no picture yet. */
export const pictureOf = (fileId: string, folder: 'buildings' | 'people', name: string): StoredFile | undefined => {
  const path = `${folder}/${toPlain(name).replace(/[^a-z]+/g, '-')}.webp`;
  if (!existsSync(join(root, path))) return;
  return { _id: fileId, name: `${name}.webp`, mime: 'image/webp', content: read(path) };
};
