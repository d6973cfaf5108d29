import type { Building } from '../building/building.mts';
import type { User } from '../building/people.mts';
import type { Documents } from './sentDocuments.mts';
import { ServerError } from './serverError.mts';
import { fit, type Given, type Shapes } from './shapes.mts';

/** Who calls: a device, with the user who is signed in on it. */
export interface Caller {
  building: Building;
  user: User;
  device: Login;
}
export type Visitor = Omit<Caller, 'user'> & { user?: User };

export interface Login {
  readonly token?: string;
  signIn(userId: string, token: string): void;
  signOut(): void;
}

type Answer<Who, Result> = (caller: Who, args: unknown[]) => Result;
export type Method = Answer<Visitor, unknown>;
export type Publication = Answer<Visitor, Documents>;

/** What the realtime server offers for one feature: a file of the folder `features`. */
export interface Feature {
  methods?: Record<string, Method>;
  publications?: Record<string, Publication>;
  /** Published to every device without a subscription. */
  always?: Publication;
}

const checked =
  <Args extends unknown[], Who, Result>(
    shapes: Shapes<Args>,
    run: (caller: Who, ...args: Given<Args>) => Result,
  ): Answer<Who, Result> =>
  (caller, args) => {
    if (!fit(shapes, args)) throw new ServerError(400, 'Match failed');
    return run(caller, ...args);
  };

/** A method for everybody. */
export const openMethod: <Args extends unknown[]>(
  shapes: Shapes<Args>,
  run: (caller: Visitor, ...args: Given<Args>) => unknown,
) => Method = checked;

/** A method for those who are signed in. */
export const method = <Args extends unknown[]>(
  shapes: Shapes<Args>,
  run: (caller: Caller, ...args: Given<Args>) => unknown,
): Method => {
  const answer = checked(shapes, run);
  return ({ user, ...caller }, args) => {
    if (!user) throw new ServerError(403, 'Not signed in');
    return answer({ ...caller, user }, args);
  };
};

/**
 * Documents for those who are signed in; nobody else gets any. `read` runs again when something changes in the tables
 * that it reads, and only finds: it changes nothing.
 */
export const publication = <Args extends unknown[]>(
  shapes: Shapes<Args>,
  read: (caller: Caller, ...args: Given<Args>) => Documents,
): Publication => {
  const answer = checked(shapes, read);
  return ({ user, ...caller }, args) => (user ? answer({ ...caller, user }, args) : {});
};
