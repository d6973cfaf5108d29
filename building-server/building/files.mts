import { type Building, type Row, table } from './building.mts';
import { condos, palettes } from './condos.mts';
import { drawLogo, drawPlan, drawPortrait } from './drawings.mts';
import { users } from './people.mts';
import { createPictureFiles, pictureOf } from './pictures.mts';

export interface StoredFile extends Row {
  name: string;
  mime: string;
  content: string | Uint8Array;
  /** The picture that stands for a film until it plays. */
  stillId?: string;
}

export const defaultPalette = { primary: '#2f4858', secondary: '#f2a541', third: '#e6e8ea' };
const mime = 'image/svg+xml';

const createPictures = (building: Building): StoredFile[] => [
  ...createPictureFiles(),
  ...building.list(users).flatMap(({ _id, avatar, profile: { firstname, lastname } }) => {
    if (!avatar) return [];
    const drawn = { _id: avatar.fileId, name: 'portrait', mime, content: drawPortrait(_id) };
    return pictureOf(avatar.fileId, 'people', `${firstname} ${lastname}`) ?? drawn;
  }),
  ...building.list(condos).flatMap(({ _id, name = '', photo, logo, floors = {} }) => {
    const { primary = defaultPalette.primary } = building.get(palettes, _id) ?? {};
    const view = photo && pictureOf(photo.fileId, 'buildings', name);
    return [
      ...(view ? [view] : []),
      ...Object.values(floors).flatMap((floor) =>
        floor?.map ? { _id: floor.map.fileId, name: 'plan', mime, content: drawPlan() } : [],
      ),
      ...(logo ? [{ _id: logo.fileId, name: 'logo', mime, content: drawLogo(name, primary) }] : []),
    ];
  }),
];

/** The complete address of a file, for those who open it without the application's help. */
export const addressOfFile = (building: Building, section: string, fileId: string) =>
  `${building.addressOf('api')}/files/${section}/${fileId}`;

/** Whoever has posts or documents with files brings them along: `files.bring`. */
export const files = table(createPictures);
