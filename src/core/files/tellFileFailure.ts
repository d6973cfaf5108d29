import { Alerts } from '~/components/alerts';
import { t } from '~/translations';

/** Tells that a stored file was not opened. A phone without a network only says that it finds no server. */
export const tellFileFailure = (error: unknown) => {
  const message = error instanceof Error ? error.message : String(error);
  Alerts.alert('', t(message.includes('Unable to resolve host') ? 'FILE_NOT_FOUND' : 'FILE_ERROR'));
};
