import { showToast } from '~/components/alerts';
import { t } from '~/translations';
import { handleApolloError } from './graphql';
import { isMeteorError } from './meteor';

/** What the realtime server says when it has failed itself, or was asked in a wrong way. */
const faults = ['Internal server error', 'Match failed'];

/** What either server said, in the user's language if it is one of our keys. */
const readRefusal = (error: unknown) => {
  if (!isMeteorError(error)) return handleApolloError(error);
  const { reason } = error;
  if (typeof reason !== 'string' || faults.includes(reason)) return undefined;
  return /^\w+$/.test(reason) ? t(reason) : reason;
};

/** The text that tells the user why something failed: the refusal's own, or else the one given. */
export const getErrorText = (error: unknown, otherwise = t('ERROR_OCCURED')) => {
  const text = readRefusal(error);
  return !text || text === t('ERROR_OCCURED') ? otherwise : text;
};

/** Shows the same in the toast of the screen on top. */
export const tellFailure = (error: unknown) => showToast({ type: 'error', text: getErrorText(error) });
