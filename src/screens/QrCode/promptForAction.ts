import { openAlert } from '~/platform/alerts';
import { IS_ANDROID } from '~/theme';
import { t } from '~/translations';
import { type CodeData, type CodeUse, listCodeUses } from './qrRules';

const names = {
  rc: 'QR_OPTION_RC',
  resa: 'QR_OPTION_RESERVATION',
  schneider: 'QR_OPTION_SCHNEIDER',
} as const satisfies Record<CodeUse, string>;

/** Phones show no more. */
const mostButtons = 3;

/** Lets the user choose what to do with what a code stands for; null when they leave it. */
export const promptForAction = async (data: CodeData) => {
  const uses = listCodeUses(data);
  if (uses.length === 0) return null;
  return new Promise<CodeUse | null>((resolve) => {
    const cancel = () => resolve(null);
    const buttons = uses.map((use) => ({ text: t(names[use]), onPress: () => resolve(use) }));
    if (buttons.length < mostButtons) buttons.push({ text: t('CANCEL'), onPress: cancel });
    // Android puts the first button last.
    if (IS_ANDROID) buttons.reverse();
    openAlert({ title: t('QR_OPTIONS'), buttons, cancelable: true, onDismiss: cancel });
  });
};
