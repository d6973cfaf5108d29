import type { Right } from '../../src/core/buildings/rightNames.ts';
import { checkRight } from '../building/rights.mts';
import { type Caller, refusal, type Visitor } from './caller.mts';

type Arguments = Record<string, unknown>;
export type Answer = (args: Arguments, visitor: Visitor) => unknown;

/** The root fields that one feature answers: a file of the folder `features`. */
export type Feature = Record<string, Answer>;

const condosIn = ({ condoId, condoIds, condoList }: Arguments) =>
  [condoId, condoIds, condoList].flat().filter((id) => id !== undefined && id !== null);

/** An answer for everybody. */
export const openAnswer = <Args,>(run: (args: Args, visitor: Visitor) => unknown): Answer =>
  run as (args: unknown, visitor: Visitor) => unknown;

/** Lets pass who is signed in and asks about their own buildings. */
const admit = (args: Arguments, { building, user }: Visitor): Caller => {
  if (!user) throw refusal('UNAUTHORIZED', 'Not signed in');
  if (!condosIn(args).every((id) => user.condos.includes(id as string))) {
    throw refusal('FORBIDDEN', 'Not one of your buildings');
  }
  return { building, user };
};

/** An answer for those who are signed in, about their own buildings. */
export const answer =
  <Args,>(run: (args: Args, caller: Caller) => unknown): Answer =>
  (args, visitor) =>
    run(args as Args, admit(args, visitor));

/** An answer for those who hold the right in the building that they ask about. */
export const answerWith = <Args extends { condoId?: string | null }>(
  right: Right,
  run: (args: Args, caller: Caller) => unknown,
): Answer =>
  answer<Args>((args, caller) => {
    checkRight(caller, args.condoId, right);
    return run(args, caller);
  });
