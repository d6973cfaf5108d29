/*
 * Shows an attachment's preview picture in a pressable box; a press opens a photo through openFile
 * and plays a video in place. Until the picture has loaded, a spinner covers the box and presses
 * do nothing. Loading stores the picture's own size, which then determines a photo's box. Load
 * errors go to useRetries: a changed tries value, used as the key, mounts a new image, and after
 * giving up MissingFile replaces the whole preview.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { RemoteImage } from '~/platform/image';
import { VideoPlayer } from '~/platform/video';
import { getAttachmentPreviewUri, getAttachmentType, getAttachmentUri } from '~/server/attachments';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvTouchable } from '../PvTouchable';
import { MissingFile } from './MissingFile';
import { openFile } from './openFile';
import type { PreviewProps } from './previewProps';
import { getLoadingSize, getPictureSize, getVideoSize, type Size } from './previewSize';
import { useRetries } from './useRetries';

/** A photo, or the first picture of a film. */
export const MediumPreview = (props: PreviewProps) => {
  const { attachment, section, fileGroup, style, containerStyle, resizeMode = 'contain', roundedBorder } = props;
  const { primary } = useCondoColors();
  const { spinnerColor = primary } = props;
  const { tries, isGivenUp, onError } = useRetries();
  // Undefined until the picture has loaded, so it also serves as the loaded flag for the spinner,
  // aria-busy and the press.
  const [own, setOwn] = useState<Size>();
  const [isPlaying, setPlaying] = useState(false);
  // Has to stay below the hooks: React needs the same ones to run on every render.
  if (isGivenUp) return <MissingFile {...props} />;

  const isVideo = getAttachmentType(attachment) === 'video';
  const pictureSize = own ? getPictureSize(own, props) : getLoadingSize(props);
  // A video's box is computed without the loaded picture's size, so only a photo's box changes its
  // measure on load.
  const size = isVideo ? getVideoSize(props) : pictureSize;
  const name = attachment.name || t(isVideo ? 'VIDEO' : 'ATTACHMENT');
  const press = () => {
    // This holds for a long press as well, unless the caller passes its own handler.
    if (!own) return;
    if (isVideo) setPlaying(true);
    else void openFile(attachment, fileGroup, section);
  };
  return (
    <>
      <PvTouchable
        disabled={props.disabled}
        onPress={press}
        onLongPress={props.onLongPress ?? press}
        aria-label={name}
        aria-busy={!own}
        style={containerStyle}
      >
        <View style={[styles.box, size, isVideo && styles.film, roundedBorder && styles.round, style]}>
          <RemoteImage
            accessibilityLabel=""
            key={tries}
            source={{ uri: getAttachmentPreviewUri(attachment, section) }}
            contentFit={resizeMode === 'stretch' ? 'fill' : resizeMode}
            onLoad={({ source: { width, height } }) => {
              // These are the dimensions of the picture itself, not of the box; the caller gets
              // the same pair through onSize.
              setOwn({ width, height });
              props.onSize?.({ width, height });
            }}
            onError={onError}
            style={gStyles.utils.wh100}
          />
          {(!own || isVideo) && (
            <View style={[StyleSheet.absoluteFill, gStyles.utils.flexCenter]}>
              {own ? (
                <PvImage name="playBtn" size={48} />
              ) : (
                <ActivityIndicator aria-hidden size="small" color={isVideo ? color.text.whiteText : spinnerColor} />
              )}
            </View>
          )}
        </View>
      </PvTouchable>
      {isPlaying && (
        <VideoPlayer
          aria-label={name}
          address={getAttachmentUri(attachment)}
          closeLabel={t('CLOSE')}
          onClose={() => setPlaying(false)}
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  box: { overflow: 'hidden' },
  film: { backgroundColor: color.text.primary },
  round: { borderRadius: 10 },
});
