import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvFilePreview } from '~/components/PvFilePreview';
import { PvImage } from '~/components/PvImage';
import { PvTouchable, touchArea } from '~/components/PvTouchable';
import { RemoteImage } from '~/platform/image';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isStored, type KesuMedia } from '../kesuMedia';

interface MediaWithCloseProps {
  media: KesuMedia;
  /** All photos and films of the post, for the gallery. */
  medias: readonly KesuMedia[];
  section: string;
  isEditMode?: boolean;
  resizeMode?: 'contain' | 'cover';
  onClosePress?: (media: KesuMedia) => void;
  /** Told how large the picture itself is. */
  onSize?: (size: { width: number; height: number }) => void;
  style?: StyleProp<ViewStyle>;
}

/** A photo or a film of a post, which its author can take away while writing. */
export const MediaWithClose = ({
  media,
  medias,
  section,
  isEditMode,
  resizeMode = 'cover',
  onClosePress,
  onSize,
  style,
}: MediaWithCloseProps) => (
  <View style={[styles.box, style]}>
    {isStored(media) ? (
      <PvFilePreview
        attachment={media}
        fileGroup={medias.filter(isStored)}
        section={section}
        resizeMode={resizeMode}
        onSize={onSize}
        containerStyle={gStyles.utils.wh100}
        style={gStyles.utils.wh100}
      />
    ) : (
      <RemoteImage
        source={{ uri: media.uri }}
        contentFit={resizeMode}
        onLoad={({ source }) => onSize?.(source)}
        accessibilityLabel={media.name}
        style={gStyles.utils.wh100}
      />
    )}
    {isEditMode && (
      <View style={styles.corner}>
        <PvTouchable
          aria-label={[t('DELETE'), media.name].filter(Boolean).join(', ')}
          onPress={() => onClosePress?.(media)}
          style={touchArea(wx(24))}
        >
          <View style={styles.close}>
            <PvImage name="close" size={wx(16)} color={color.text.whiteText} />
          </View>
        </PvTouchable>
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: color.background.gray },
  corner: { position: 'absolute', top: wx(8), right: wx(8) },
  close: {
    ...gStyles.utils.flexCenter,
    width: wx(24),
    height: wx(24),
    borderRadius: wx(12),
    backgroundColor: color.blackAlpha,
  },
});
