import { type Building, type Row, table } from './building.mts';
import { condos, palettes } from './condos.mts';
import { drawLogo, drawPlan, drawPortrait } from './drawings.mts';
import { users } from './people.mts';
import { condoPhotoFile, createPictureFiles } from './pictures.mts';

export interface StoredFile extends Row {
  name: string;
  mime: string;
  content: string | Uint8Array;
}

export const defaultPalette = { primary: '#2f4858', secondary: '#f2a541', third: '#e6e8ea' };
const mime = 'image/svg+xml';

const createPictures = (building: Building): StoredFile[] => [
  ...createPictureFiles(),
  ...building
    .list(users)
    .flatMap(({ _id, avatar }) =>
      avatar ? { _id: avatar.fileId, name: 'portrait', mime, content: drawPortrait(_id) } : [],
    ),
  ...building.list(condos).flatMap(({ _id, name, photo, logo, floors = {} }) => {
    const { primary = defaultPalette.primary } = building.get(palettes, _id) ?? {};
    return [
      ...(photo ? [condoPhotoFile(photo.fileId, name)] : []),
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

type FileSource = (building: Building) => StoredFile[];
const sources = new Set<FileSource>([createPictures]);

/** Adds files that are there from the start. Whoever has posts or documents with files brings them along. */
export const bringFiles = (source: FileSource) => {
  sources.add(source);
};

export const files = table((building) => [...sources].flatMap((source) => source(building)));
