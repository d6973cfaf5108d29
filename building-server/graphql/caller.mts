import { GraphQLError } from 'graphql';
import { findSession } from '../building/accounts.mts';
import type { Building, Row, Table } from '../building/building.mts';
import type { User } from '../building/people.mts';
import { rightsIn } from '../building/roles.mts';

export interface Caller {
  building: Building;
  user: User;
}
export type Visitor = Omit<Caller, 'user'> & { user?: User };

export const findVisitor = (building: Building, token: unknown): Visitor => ({
  building,
  user: typeof token === 'string' ? findSession(building, token)?.user : undefined,
});

/** A refusal; the application compares its message and its code with the names that it knows. */
export const refusal = (code: string, message = code) => new GraphQLError(message, { extensions: { code } });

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

export const hasRight = ({ building, user }: Caller, condoId: string | null | undefined, right: string) =>
  rightsIn(building, user._id, condoId ?? '').includes(right);

export const checkRight = (caller: Caller, condoId: string | null | undefined, right: string) => {
  if (!hasRight(caller, condoId, right)) throw refusal('FORBIDDEN', `This needs the right ${right}`);
};
