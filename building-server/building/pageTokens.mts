import { type Building, type Row, table } from './building.mts';
import { newId } from './ids.mts';
import { users } from './people.mts';
import type { Asker } from './rights.mts';

/** What is paid by card: a basket, a booking, or packs of credits, each as often as it is bought. */
export type Payable = { basketId: string } | { reservationId: string } | { packIds: string[] };

/** Tells one of the building's web pages who opens it, and what for. */
export interface PageToken extends Row {
  userId: string;
  condoId: string;
  purpose: string;
  /** To be paid there, in cents. */
  payment?: { payable: Payable; amount: number };
  /** An address of the application to which the page leads in the end. */
  callback?: string;
}
export const pageTokens = table<PageToken>();

/** Gives the token with which the user opens a page. */
export const writePageToken = ({ building, user }: Asker, token: Omit<PageToken, '_id' | 'userId'>) =>
  building.put(pageTokens, { ...token, _id: newId(), userId: user._id })._id;

/** Who comes to a page with this token, and what for. */
export const readPageToken = (building: Building, id: string | null | undefined) => {
  const token = building.get(pageTokens, id);
  const user = building.get(users, token?.userId);
  return token && user && { ...token, user };
};
