import { filterExistingFiles, idOf } from './attachmentRules';
import type { FileSection } from './sections';
import type { Attachment, AttachmentReference, PickedFile } from './types';
import { uploadFiles } from './uploads';

type FormFile = PickedFile | Attachment;

const isNew = (file: FormFile): file is PickedFile => !idOf(file as Attachment);

/**
 * Turns the files of a form into what its server is told: the references of the kept ones, then those of the new ones,
 * which are stored now. With fewer references than files some have failed, and the user has been told which.
 */
export const storeFiles = async (
  section: FileSection,
  files: FormFile[],
  fields?: Record<string, string | null | undefined>,
): Promise<AttachmentReference[]> => {
  const stored = await uploadFiles(section, files.filter(isNew), fields);
  return [...filterExistingFiles(files.filter((file) => !isNew(file)) as Attachment[]), ...stored];
};
