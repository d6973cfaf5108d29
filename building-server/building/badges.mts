import { type Row, table } from './building.mts';
import { users } from './people.mts';

/** What waits for a user in a building, by badge key. A feature that has a badge keeps its counter true. */
export interface Badges extends Row {
  userId: string;
  condoId: string;
  counters: Record<string, number>;
}

export const badges = table<Badges>((building) =>
  building.list(users).flatMap(({ _id: userId, role, condos }) =>
    condos.map((condoId, index) => ({
      _id: `${userId} ${condoId}`,
      userId,
      condoId,
      counters: { newUser: role === 'manager' && index === 0 ? 1 : 0 },
    })),
  ),
);
