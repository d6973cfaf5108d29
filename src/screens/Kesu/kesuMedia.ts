import { type Attachment, AttachmentService, idOf, type PickedFile } from '~/server/attachments';

/** A file of a post: a stored one, or one that its author has just chosen on the device. */
export type KesuMedia = Attachment | PickedFile;

/** The section under which the files of posts are stored. */
export const kesuSection = 'kesu';

export const isStored = (media: KesuMedia): media is Attachment => Boolean(idOf(media as Attachment));

const isDocument = (media: KesuMedia) => 'type' in media && media.type === 'document';

/** Photos and films. */
export const getShownMedia = (medias: readonly KesuMedia[]) => medias.filter((media) => !isDocument(media));

export const getDocuments = (medias: readonly KesuMedia[]) => medias.filter(isStored).filter(isDocument);

/** What tells a file from the others of its post. */
export const keyOf = (media: KesuMedia) => (isStored(media) ? `${idOf(media)}` : media.path);

export const removeMedia = <Media extends KesuMedia>(medias: readonly Media[], removed: KesuMedia) =>
  medias.filter((media) => keyOf(media) !== keyOf(removed));

/** By the number of tiles: the rows, and in each how many tiles lie one above the other in every column. */
const layouts: Partial<Record<number, number[][]>> = {
  2: [[1, 1]],
  3: [[1, 2]],
  4: [[1], [1, 1, 1]],
  5: [
    [1, 1],
    [1, 1, 1],
  ],
};

/** Several tiles as rows of columns. There is no layout for more than five. */
export const layOutTiles = <Tile>(tiles: readonly Tile[]): Tile[][][] => {
  let place = 0;
  const take = (count: number) => {
    place += count;
    return tiles.slice(place - count, place);
  };
  return (layouts[tiles.length] ?? []).map((row) => row.map(take));
};

const toReference = (file: Attachment) => {
  const fileId = `${idOf(file)}`;
  return file.type === 'video' ? { type: 'video', fileId } : fileId;
};

/** Stores the new files, and gives what a post is told of all: the kept ones come first, and failed ones are left out. */
export const kesuMediasUpload = async (medias: readonly KesuMedia[], condoId?: string | null, userId?: string) => {
  const picked = medias.filter((media): media is PickedFile => !isStored(media));
  const stored = await AttachmentService.uploadFiles(kesuSection, picked, { condoId, userId });
  return [...medias.filter(isStored).map(toReference), ...stored];
};
