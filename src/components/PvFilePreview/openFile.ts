import { cleanFileExt } from '~/core/files';
import { showModal } from '~/navigation/operations';
import { openDocument } from '~/platform/documents';
import { type Attachment, getAttachmentType, getAttachmentUri } from '~/server/attachments';

const isImage = (attachment: Attachment) => getAttachmentType(attachment) === 'image';

/**
 * Shows a picture over the whole screen, among the others of its group, and a document in the phone's own viewer.
 * Answers why a document could not be opened.
 */
export const openFile = async (attachment: Attachment, fileGroup = [attachment], section?: string) => {
  if (isImage(attachment)) {
    const images = fileGroup.filter(isImage);
    const list = images.map((image) => ({
      source: { uri: getAttachmentUri(image, section), fileId: image.fileId, name: image.name },
    }));
    const currentIndex = Math.max(
      images.findIndex(({ fileId }) => fileId === attachment.fileId),
      0,
    );
    await showModal({
      screen: 'modal.imageGallery',
      showFullScreen: true,
      passProps: { list, currentIndex },
    });
    return undefined;
  }
  const { ext, mime, name } = attachment;
  const extension = cleanFileExt(ext || mime?.split('/')[1] || '');
  try {
    await openDocument(getAttachmentUri(attachment, section), extension, name ?? undefined);
    return undefined;
  } catch (error) {
    return error instanceof Error ? error.message : String(error);
  }
};
