import { Alerts, showToast } from '~/components/alerts';
import { t } from '~/translations';
import { isRefusal, namesFault } from './failures';
import { handleApolloError, hasErrorCode } from './graphql';
import { isMeteorError, MeteorError } from './meteor';
import { SendingDoubt } from './sendOnce';

/** Whether a server refused since there is no such thing, or not any more. It says so in English, in ever other words. */
export const isGone = (error: unknown) => {
  if (!isMeteorError(error)) return hasErrorCode(error, 'NOT_FOUND');
  const isUnknownMethod = String(error.reason).startsWith('Method '); // an older server doesn't know every method
  return Number(error.error) === 404 && !isUnknownMethod;
};

/**
 * The failure to tell when others have changed something since the user saw it: a server that refuses for that only names
 * its rule.
 */
export const blameChange = (error: unknown, hasChanged: unknown) =>
  hasChanged && isRefusal(error) && !isGone(error)
    ? new MeteorError({ error: 403, reason: 'CHANGED_MEANWHILE' })
    : error;

/** What either server said, in the user's language if it is one of our keys. */
const readRefusal = (error: unknown) => {
  if (error instanceof SendingDoubt) return t(error.message);
  if (!isMeteorError(error)) {
    const text = handleApolloError(error);
    return isGone(error) && text === Object(error).errors[0].message ? t('NOT_FOUND_SUBTITLE') : text;
  }
  const { reason } = error;
  // What was asked in a wrong way has only failed to match.
  if (typeof reason !== 'string' || namesFault(reason) || reason === 'Match failed') return undefined;
  if (/^\w+$/.test(reason)) return t(reason);
  if (isGone(error)) return t('NOT_FOUND_SUBTITLE');
  return Number(error.error) === 404 ? undefined : reason;
};

/** The text that tells the user why something failed: the refusal's own, or else the one given. */
export const getErrorText = (error: unknown, otherwise = t('ERROR_OCCURED')) => {
  const text = readRefusal(error);
  return !text || text === t('ERROR_OCCURED') ? otherwise : text;
};

/** Shows the same in the toast of the screen on top. */
export const tellFailure = (error: unknown) => showToast({ type: 'error', text: getErrorText(error) });

/** For what fails in the same words whatever the reason: these, unless it is gone, or nobody knows whether it was done. */
export const getDoubtText = (error: unknown, otherwise: string) => {
  if (error instanceof SendingDoubt) return t(error.message);
  return isGone(error) ? t('NOT_FOUND_SUBTITLE') : otherwise;
};

/** Says in an alert that something wasn't sent, or that it may have been. */
export const tellUnsent = (error: unknown, otherwise?: string, title = t('MSG_POST_ERROR_TITLE')) => {
  const isDoubt = error instanceof SendingDoubt;
  Alerts.alert(isDoubt ? t('ERROR_OCCURED') : title, getErrorText(error, otherwise));
};
