import { getSelectedCondoId } from '~/core/buildings';
import { Meteor } from '~/server/meteor';
import { PvError } from './PvError';

/** What a screen's boundary caught, with where and for whom it happened. */
export const toPvError = (error: unknown, screenId: string, componentStack: string) => {
  if (error instanceof PvError) return error;
  const { _id = '', emails } = Meteor.user;
  const { message, stack } = error instanceof Error ? error : new Error(String(error));
  const email = emails?.[0]?.address ?? '';
  const pvError = new PvError(message, getSelectedCondoId() ?? '', screenId, _id, email, componentStack);
  pvError.stack = stack;
  return pvError;
};
