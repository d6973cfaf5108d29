import { isRefusal } from '~/server/failures';

/** Gives an answer, or what stands in its place when there is none. */
type OrElse = <Answer, Instead = undefined>(
  answer: Promise<Answer>,
  instead?: Instead,
) => Promise<Answer | Instead | undefined>;

/**
 * Reads an account in pieces: those that can't be read don't stop the others, but are told of by `hasFailed`, and by
 * `isRefused` when asking again won't help.
 */
export const readInPieces = async <Known extends object>(read: (orElse: OrElse) => Promise<Known>) => {
  let hasFailed = false;
  let isRefused = false;
  const known = await read((answer, instead) =>
    answer.catch((error: unknown) => {
      console.warn('The restaurant account was not read', error);
      hasFailed = true;
      isRefused ||= isRefusal(error);
      return instead;
    }),
  );
  return { ...known, hasFailed, isRefused };
};
