import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { RemoteImage } from '~/platform/image';
import {
  type Attachment,
  getAttachmentPreviewUri,
  getAttachmentType,
  getFileIcon,
  idOf,
  type PickedFile,
  type StoredEntry,
} from '~/server/attachments';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvTouchable } from './PvTouchable';

/** A file that the user has picked, or a stored one. */
export type FileEntry = PickedFile | StoredEntry;

export const isStored = (file: FileEntry): file is StoredEntry => !('path' in file);

/** Tells a file from the others of its form. */
export const keyOf = (file: FileEntry) => (isStored(file) ? idOf(file) : file.path);

const getPicture = (file: FileEntry) => {
  const kind = getAttachmentType(file as Attachment);
  if (kind === 'image') return file.uri;
  return kind === 'video' && isStored(file) ? getAttachmentPreviewUri(file) : undefined;
};

const getIcon = (file: FileEntry) =>
  getAttachmentType(file as Attachment) === 'video' ? 'file-video' : getFileIcon(file as Attachment);

interface FileTileProps {
  file: FileEntry;
  /** Of its side. */
  size: number;
  onRemove?: () => void;
  removeMark?: 'trash' | 'close';
}

/** A file of a form: its picture, or the sign of its kind. */
export const FileTile = ({ file, size, onRemove, removeMark = 'trash' }: FileTileProps) => {
  const [isLoading, setLoading] = useState(true);
  const [hasFailed, setFailed] = useState(false);
  const picture = hasFailed ? undefined : getPicture(file);
  const name = file.name ?? t('ATTACHMENT');
  const label = IS_IOS ? name : undefined; // VoiceOver passes over the name of what holds a button
  return (
    <View role="listitem" aria-label={name} style={[styles.tile, { width: size, height: size }]}>
      {picture ? (
        <RemoteImage
          accessible={IS_IOS}
          accessibilityLabel={label ?? ''}
          source={{ uri: picture }}
          contentFit="cover"
          onLoadEnd={() => setLoading(false)}
          onError={() => setFailed(true)}
          style={gStyles.utils.wh100}
        />
      ) : (
        <PvImage aria-label={label} name={getIcon(file)} size={size / 2} />
      )}
      {picture && isLoading && <ActivityIndicator aria-hidden size="small" style={StyleSheet.absoluteFill} />}
      {onRemove && (
        <PvTouchable aria-label={t('DELETE')} onPress={onRemove} style={styles.remove}>
          <View style={[styles.mark, removeMark === 'close' && styles.darkMark]}>
            <PvImage name={removeMark} size={wx(14)} color={color.text.whiteText} />
          </View>
        </PvTouchable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  tile: {
    ...gStyles.border.bordered,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wx(8),
    overflow: 'hidden',
    backgroundColor: color.background.white,
  },
  remove: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    width: 44,
    height: 44,
    alignItems: 'flex-end',
    justifyContent: 'flex-end',
    padding: 4,
  },
  mark: {
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: color.status.red,
  },
  darkMark: { backgroundColor: color.blackAlpha },
});
