import { findSession } from '../building/accounts.mts';
import type { Building, Row, Table } from '../building/building.mts';
import type { User } from '../building/people.mts';
import { Refusal } from '../building/refusal.mts';
import type { Asker } from '../building/rights.mts';

export type Caller = Asker;
export type Visitor = Omit<Caller, 'user'> & { user?: User };

export const findVisitor = (building: Building, token: unknown): Visitor => ({
  building,
  user: typeof token === 'string' ? findSession(building, token)?.user : undefined,
});

/** A refusal; the application compares its message and its code with the names that it knows. */
export const refusal = (code: string, message?: string) => new Refusal(code, message);

/** Something of the building that the caller asks about. */
export const findIn = <R extends Row & { condoId: string }>(
  { building }: Caller,
  table: Table<R>,
  condoId: string,
  id: string | undefined,
  kind: string,
) => {
  const row = building.get(table, id);
  if (!row || row.condoId !== condoId) throw refusal('NOT_FOUND', `No such ${kind}`);
  return row;
};
