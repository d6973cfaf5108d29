import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { CloseMark } from '~/components/CloseMark';
import { PvFilePreview } from '~/components/PvFilePreview';
import { RemoteImage } from '~/platform/image';
import { color, gStyles } from '~/theme';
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
      <CloseMark
        aria-label={[t('DELETE'), media.name].filter(Boolean).join(', ')}
        onPress={() => onClosePress?.(media)}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  box: { overflow: 'hidden', backgroundColor: color.background.gray },
});
