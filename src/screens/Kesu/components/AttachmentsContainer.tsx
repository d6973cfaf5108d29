import { StyleSheet, View } from 'react-native';
import type { Attachment } from '~/server/attachments';
import { wx } from '~/theme';
import { getDocuments, type KesuMedia, removeMedia } from '../kesuMedia';
import { PVFileAttachment } from './PVFileAttachment';

interface AttachmentsContainerProps<Media extends KesuMedia> {
  /** All files of the post: the documents among them are shown. */
  attachments?: readonly Media[] | null;
  /** Told the files that are left when one is taken away. */
  onFileChanged?: (attachments: Media[]) => void;
  isEditMode?: boolean;
}

/** The documents of a post, below each other. */
export const AttachmentsContainer = <Media extends KesuMedia = Attachment>(props: AttachmentsContainerProps<Media>) => {
  const { attachments, onFileChanged, isEditMode } = props;
  const documents = getDocuments(attachments ?? []);
  if (documents.length === 0) return null;
  return (
    <View style={styles.list}>
      {documents.map((document) => (
        <PVFileAttachment
          key={document.fileId}
          attachment={document}
          isEditMode={isEditMode}
          onClosePress={(removed) => onFileChanged?.(removeMedia(attachments ?? [], removed))}
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({ list: { gap: wx(4) } });
