import { type Building, type Row, table } from './building.mts';
import { condos, palettes } from './condos.mts';
import { users } from './people.mts';
import { drawBuilding, drawLogo, drawPlan, drawPortrait } from './pictures.mts';

export interface StoredFile extends Row {
  name: string;
  mime: string;
  content: string | Uint8Array;
}

export const defaultPalette = { primary: '#2f4858', secondary: '#f2a541', third: '#e6e8ea' };
const mime = 'image/svg+xml';

const createPictures = (building: Building): StoredFile[] => [
  ...building
    .list(users)
    .flatMap(({ _id, avatar }) =>
      avatar ? { _id: avatar.fileId, name: 'portrait', mime, content: drawPortrait(_id) } : [],
    ),
  ...building.list(condos).flatMap(({ _id, name, photo, logo, floors = {} }) => {
    const { primary = defaultPalette.primary } = building.get(palettes, _id) ?? {};
    return [
      ...(photo ? [{ _id: photo.fileId, name: 'photo', mime, content: drawBuilding(name, primary) }] : []),
      ...Object.values(floors).flatMap((floor) =>
        floor?.map ? { _id: floor.map.fileId, name: 'plan', mime, content: drawPlan() } : [],
      ),
      ...(logo ? [{ _id: logo.fileId, name: 'logo', mime, content: drawLogo(name, primary) }] : []),
    ];
  }),
];

export const files = table(createPictures);
