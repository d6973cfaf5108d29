import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { StoredFile } from './files.mts';
import { idOf } from './ids.mts';
import { toPlain } from './people.mts';

/** What people show in posts, news, events and ads, and what rooms and services look like. */
const pictures = [
  'beehives',
  'bicycles',
  'blackbird',
  'books',
  'cake',
  'canteen',
  'coffee',
  'concert',
  'desk',
  'keys',
  'laundry',
  'lift',
  'lobby',
  'lounge',
  'meetingRoom',
  'monitor',
  'parcels',
  'plants',
  'quay',
  'roofGarden',
  'studentRoom',
  'terrace',
  'tools',
  'umbrella',
  'vegetables',
  'yoga',
] as const;
export type Picture = (typeof pictures)[number];

const readPicture = (name: string) => readFileSync(join(import.meta.dirname, 'pictures', `${name}.webp`));

/** The stored file of a picture: `attach` makes a reference of it, its `_id` is what others need. */
export const pictureFile = (picture: Picture): StoredFile => ({
  _id: idOf(`picture ${picture}`),
  name: `${picture}.webp`,
  mime: 'image/webp',
  content: readPicture(picture),
});

export const createPictureFiles = () => pictures.map(pictureFile);

/** The building as one sees it from the street. */
export const condoPhotoFile = (fileId: string, condoName: string): StoredFile => ({
  _id: fileId,
  name: `${condoName}.webp`,
  mime: 'image/webp',
  content: readPicture(toPlain(condoName).replaceAll(' ', '-')),
});
