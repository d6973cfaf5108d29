import type { Attachment } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';

export interface UsefulFolder extends CollectionDocument {
  condoId: string;
  name: string;
}

export interface UsefulDocument extends CollectionDocument {
  condoId: string;
  /** Without one, the document lies in no folder. */
  sectionId?: string | null;
  name: string;
  type: 'text' | 'file';
  /** A text is written in HTML. */
  content?: string | Attachment | null;
  /** Who has read it. */
  userViews?: string[];
  updatedAt?: Date;
  updatedBy?: string;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    usefulDocuments: UsefulDocument;
    usefulDocumentsSections: UsefulFolder;
  }
}
