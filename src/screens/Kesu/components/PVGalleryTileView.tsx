import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { gStyles, wx } from '~/theme';
import { getShownMedia, type KesuMedia, kesuSection, keyOf, layOutTiles, removeMedia } from '../kesuMedia';
import { usePictureRatio } from '../pictureRatios';
import { MediaWithClose } from './MediaWithClose';

interface PVGalleryTileViewProps {
  medias?: readonly KesuMedia[] | null;
  /** Lets the author take files away; told those that are left. */
  onMediasChanged?: (medias: KesuMedia[]) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

interface TileProps {
  media: KesuMedia;
  medias: readonly KesuMedia[];
  isEditMode: boolean;
  onClosePress: (media: KesuMedia) => void;
}

/** In its own proportions, and never higher than half the screen. */
const SingleTile = (tile: TileProps) => {
  const { height } = useWindowDimensions();
  const { ratio, learn } = usePictureRatio(keyOf(tile.media));
  return (
    <MediaWithClose
      {...tile}
      section={kesuSection}
      resizeMode="contain"
      onSize={learn}
      style={[gStyles.utils.w100, { aspectRatio: ratio, maxHeight: height / 2 }]}
    />
  );
};

const Tile = (tile: TileProps) => <MediaWithClose {...tile} section={kesuSection} style={styles.tile} />;

/** The photos and films of a post: one to five tiles. */
export const PVGalleryTileView = ({ medias, onMediasChanged, containerStyle }: PVGalleryTileViewProps) => {
  const all = medias ?? [];
  const shown = getShownMedia(all);
  const propertiesOf = (media: KesuMedia) => ({
    media,
    medias: shown,
    isEditMode: Boolean(onMediasChanged),
    onClosePress: (removed: KesuMedia) => onMediasChanged?.(removeMedia(all, removed)),
  });
  const draw = (media: KesuMedia) => <Tile key={keyOf(media)} {...propertiesOf(media)} />;

  const [first, ...others] = shown;
  if (first && others.length === 0) {
    return (
      <View style={containerStyle}>
        <SingleTile key={keyOf(first)} {...propertiesOf(first)} />
      </View>
    );
  }
  const rows = layOutTiles(shown);
  if (rows.length === 0) return null;
  return (
    <View style={containerStyle}>
      <View style={styles.tiles}>
        {rows.map((columns, row) => (
          <View key={row} style={[styles.row, row > 0 && styles.lowRow]}>
            {columns.map((column, place) => (
              <View key={place} style={gStyles.utils.flex1}>
                {column.map(draw)}
              </View>
            ))}
          </View>
        ))}
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  // The outer edges of the tiles meet those of the box.
  tiles: { height: wx(347), margin: -wx(4) },
  row: { flex: 1, flexDirection: 'row' },
  lowRow: { flex: 0, height: wx(110) },
  tile: { flex: 1, margin: wx(4) },
});
