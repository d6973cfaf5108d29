import { getFileUrl, getHresFromPreview } from './addresses';
import { filterExistingFiles, processExistingFiles } from './attachmentRules';
import { uploadFiles, uploadSingleFile } from './uploads';

export {
  type FileReference,
  type FileSize,
  getAttachmentPreviewUri,
  getAttachmentUri,
  getFileAddress,
  getFileUrl,
  getHresFromPreview,
  parseAttachments,
} from './addresses';
export { fileListIsValid, getAttachmentType, getFileIcon, idOf, isMedium, isVideo, mostFiles } from './attachmentRules';
export { type FileSection, sectionUrl } from './sections';
export { storeFiles } from './storeFiles';
export type { Attachment, AttachmentReference, PickedFile, StoredEntry } from './types';

/** The files of posts, comments and forms on the servers. */
export const AttachmentService = {
  uploadFiles,
  uploadSingleFile,
  processExistingFiles,
  filterExistingFiles,
  getFileUrl,
  getHresFromPreview,
};
