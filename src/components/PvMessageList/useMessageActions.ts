import { useRef, useState } from 'react';
import { showModal } from '~/navigation/operations';
import { copyText } from '~/platform/clipboard';
import { t } from '~/translations';
import type { PvActionSheetHandle } from '../PvActionSheet';
import type { ThreadMessage } from './types';

interface MessageActions {
  onEdit?: (message: ThreadMessage) => void;
  onDelete?: (messageId: string, text: string) => unknown;
  enableReport?: boolean;
  getAllowed: (message: ThreadMessage) => { canCopy: boolean; canEdit: boolean; canDelete: boolean };
}

const report = ({ _id }: ThreadMessage) =>
  showModal({ screen: 'modal.reportContent', passProps: { screenProps: { messageId: _id, module: 'messageFeed' } } });

/** What the sheet offers for a message, in its order. */
const getItems = (message: ThreadMessage, { onEdit, onDelete, enableReport, getAllowed }: MessageActions) => {
  const { canCopy, canEdit, canDelete } = getAllowed(message);
  const { _id, text = '' } = message;
  return [
    canCopy && { label: t('COPY'), action: () => copyText(text) },
    canEdit && onEdit && { label: t('EDIT'), action: () => onEdit(message) },
    enableReport && { label: 'Report', action: () => report(message) },
    canDelete && { label: t('DELETE'), action: () => onDelete?.(_id, text) },
  ].filter((item) => item !== undefined && item !== false);
};

/** The sheet for the message that was pressed last; without anything to offer it doesn't open. */
export const useMessageActions = (actions: MessageActions) => {
  const sheet = useRef<PvActionSheetHandle>(null);
  const [items, setItems] = useState<ReturnType<typeof getItems>>([]);
  const showActions = (message: ThreadMessage) => {
    const offered = getItems(message, actions);
    setItems(offered);
    if (offered.length > 0) sheet.current?.show();
  };
  return { sheet, items, showActions };
};
