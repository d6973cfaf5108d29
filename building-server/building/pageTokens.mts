import { type Row, table } from './building.mts';

/** Tells one of the building's web pages who opens it, and what for. */
export interface PageToken extends Row {
  userId: string;
  condoId: string;
  purpose: string;
  data: unknown;
}
export const pageTokens = table<PageToken>();
