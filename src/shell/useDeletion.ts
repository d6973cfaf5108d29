import { showToast } from '~/components/alerts';
import { useAttempt } from '~/core/hooks';
import { popScreen } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';

/** Deletes what a screen shows and closes it, or tells why it is still there. */
export const useDeletion = (componentId: string) => {
  const { isBusy: isDeleting, attempt } = useAttempt();
  /** The text tells of the success on the screen beneath. */
  const deleteAndLeave = (remove: () => Promise<unknown>, doneText?: string) =>
    attempt(async () => {
      await remove();
      await popScreen(componentId);
      if (doneText) showToast({ type: 'success', text: doneText });
    }, tellFailure);
  return { isDeleting, deleteAndLeave };
};
