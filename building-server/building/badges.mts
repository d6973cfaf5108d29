import type { Asker } from './rights.mts';

type Count = (asker: Asker, condoId: string) => number;
const counts = new Map<string, Count>();

/** Says how many things wait for somebody under a badge, such as posts that they haven't opened. */
export const countBadge = (badge: string, count: Count) => void counts.set(badge, count);

/** All that waits for somebody, by building. */
export const badgesOf = (asker: Asker) =>
  asker.user.condos.map((condoId) => ({
    _id: condoId,
    ...Object.fromEntries([...counts].map(([badge, count]) => [badge, count(asker, condoId)])),
  }));
