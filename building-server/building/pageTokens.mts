import { type Row, table } from './building.mts';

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
