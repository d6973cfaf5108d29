import type { PickedFile } from '~/server/attachments';
import type { UserDocument } from '~/server/meteor/documents';

export interface MessageValues {
  condoId?: string | null;
  recipients: UserDocument[];
  /** What it is about, and which detail of that; private messages have neither. */
  typeId: string | null;
  detail: MessageDetail | null;
  message: string;
  files: PickedFile[];
}

interface MessageDetail {
  _id: string;
  label: string;
}

export const getStartValues = (condoId: MessageValues['condoId']): MessageValues => ({
  condoId,
  recipients: [],
  typeId: null,
  detail: null,
  message: '',
  files: [],
});

/** What still keeps a message from being sent. */
export const findMissing = (values: MessageValues, isPrivate: boolean) => {
  const { condoId, recipients, typeId, detail, message, files } = values;
  return {
    ...(!condoId && { condoId: 'SELECT_BUILDING' }),
    ...(recipients.length === 0 && { recipients: 'REQUIRED' }),
    ...(!isPrivate && !typeId && { typeId: 'REQUIRED' }),
    ...(!isPrivate && !detail && { detail: 'REQUIRED' }),
    ...(!message.trim() && files.length === 0 && { message: 'REQUIRED' }),
  };
};
