import { getAttachmentType } from '~/server/attachments';
import { DocumentPreview, type DocumentProps } from './DocumentPreview';
import { MediumPreview } from './MediumPreview';
import { MissingFile } from './MissingFile';

export { openFile } from './openFile';

type PvFilePreviewProps = Omit<DocumentProps, 'attachment'> & Partial<Pick<DocumentProps, 'attachment'>>;

/** A stored file: a picture in its own proportions, a film that plays when pressed, or a document that opens. */
export const PvFilePreview = ({ attachment, ...props }: PvFilePreviewProps) => {
  if (!attachment) return <MissingFile {...props} />;
  const Preview = getAttachmentType(attachment) === 'doc' ? DocumentPreview : MediumPreview;
  return <Preview key={attachment.fileId} attachment={attachment} {...props} />;
};
