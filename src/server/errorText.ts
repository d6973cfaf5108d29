import { Alerts, showToast } from '~/components/alerts';
import { t } from '~/translations';
import { namesFault } from './failures';
import { handleApolloError } from './graphql';
import { isMeteorError } from './meteor';
import { SendingDoubt } from './sendOnce';

/** What either server said, in the user's language if it is one of our keys. */
const readRefusal = (error: unknown) => {
  if (error instanceof SendingDoubt) return t(error.message);
  if (!isMeteorError(error)) return handleApolloError(error);
  const { reason } = error;
  // What was asked in a wrong way has only failed to match.
  if (typeof reason !== 'string' || namesFault(reason) || reason === 'Match failed') return undefined;
  return /^\w+$/.test(reason) ? t(reason) : reason;
};

/** The text that tells the user why something failed: the refusal's own, or else the one given. */
export const getErrorText = (error: unknown, otherwise = t('ERROR_OCCURED')) => {
  const text = readRefusal(error);
  return !text || text === t('ERROR_OCCURED') ? otherwise : text;
};

/** Shows the same in the toast of the screen on top. */
export const tellFailure = (error: unknown) => showToast({ type: 'error', text: getErrorText(error) });

/** For what fails in the same words whatever the reason: these, unless nobody knows whether it was done. */
export const getDoubtText = (error: unknown, otherwise: string) =>
  error instanceof SendingDoubt ? t(error.message) : otherwise;

/** Says in an alert that something wasn't sent, or that it may have been. */
export const tellUnsent = (error: unknown, otherwise?: string, title = t('MSG_POST_ERROR_TITLE')) => {
  const isDoubt = error instanceof SendingDoubt;
  Alerts.alert(isDoubt ? t('ERROR_OCCURED') : title, getErrorText(error, otherwise));
};
