import { useEffect, useEffectEvent } from 'react';
import { Alerts } from '~/components/alerts';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';

interface ClosingOptions extends Pick<ScreenProps, 'componentId' | 'setCloseFn'> {
  isSending: boolean;
  /** There is something to lose. */
  isWritten: boolean;
  keepWriting: () => void;
}

/** Has the form's close button ask before a text gets lost. */
export const usePostClosing = ({ componentId, setCloseFn, ...options }: ClosingOptions) => {
  const close = useEffectEvent(() => {
    const { isSending, isWritten, keepWriting } = options;
    if (isSending) return; // it closes by itself, or says what went wrong
    const leave = () => void dismissModal(componentId);
    if (!isWritten) return leave();
    Alerts.confirmLoss(t('DISCARD_POST'), t('DISCARD_POST_DETAILS'), t('DISCARD'), leave, t('KEEP_EDIT'), keepWriting);
  });
  useEffect(() => setCloseFn(() => close()), [setCloseFn]);
};
