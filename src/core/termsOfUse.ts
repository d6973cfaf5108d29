import type { AlertContent } from '~/components/alerts';
import { showModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { t } from '~/translations';

interface ChangedTexts {
  /** The terms of service. */
  cgu?: boolean;
  privacyPolicy?: boolean;
}

/** Shows a building's new terms of service or, if asked for, its new privacy policy. */
export const readNewTOU = async (condoId: string, isPrivacyPolicy = false) => {
  await showModal({ screen: 'login.webview', passProps: { condoId, isUpdate: true, isPrivacyPolicy } });
};

/** What the user is told about texts that have changed; the last button notes that they were read. */
export const renderUpdateTOU = (condoId: string, terms = false, privacyPolicy = false): AlertContent | null => {
  if (!terms && !privacyPolicy) return null;
  const texts = terms && privacyPolicy ? 'CGU_PP' : terms ? 'CGU' : 'PP';
  const link = t('HERE');
  const noteAsRead = async () => {
    if (privacyPolicy) await Meteor.call('set-last-privacy-policy-read', condoId);
    if (terms) await Meteor.call('set-last-cgu-read', condoId);
  };
  return {
    title: t(`COMMON__${texts}_UPDATED`),
    noCloseButton: true,
    subtitle: t(`COMMON__${texts}_UPDATED_TEXT`),
    links: [
      ...(privacyPolicy ? [{ link, onPress: () => readNewTOU(condoId, true) }] : []),
      ...(terms ? [{ link, onPress: () => readNewTOU(condoId) }] : []),
    ],
    // What can't be noted now is asked again next time.
    buttons: [{ title: t('OK'), onPress: () => noteAsRead().catch(() => undefined) }],
  };
};

/**
 * The alert to show when a building's legal texts have changed since the user read them. Without an answer there is none,
 * and `onFailure` tells that it wants to be asked for again.
 */
export const checkUpdateTOU = async (condoId: string, onFailure?: () => void) => {
  try {
    const { cgu, privacyPolicy } = await Meteor.call<ChangedTexts>('check-last-read', condoId);
    return renderUpdateTOU(condoId, cgu, privacyPolicy);
  } catch {
    onFailure?.();
    return null;
  }
};
