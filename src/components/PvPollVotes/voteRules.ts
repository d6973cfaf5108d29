import { CombinedGraphQLErrors } from '@apollo/client';
import { toggleValue } from '~/core/values';
import type { ForumPollPreviewFragment, VotePollMutationVariables } from '~/graphql';

interface Choice {
  selectedOptions?: readonly number[] | null;
  canSelectManyOptions?: boolean | null;
}

export type Vote = Omit<VotePollMutationVariables, 'postId'>;

/** What a press on an option sends: it chooses the option, or takes the vote back. */
export const chooseOption = (option: number, { selectedOptions, canSelectManyOptions }: Choice) => {
  const selected = selectedOptions ?? [];
  if (canSelectManyOptions) return { options: toggleValue(selected, option) };
  return { option: selected.includes(option) ? null : option };
};

/** What a new option sends: the user's votes stay. */
export const addOption = (newOption: string, { selectedOptions }: Choice) => ({
  newOption,
  ...(selectedOptions?.length && { options: [...selectedOptions] }),
});

/** Whether the poll is as the vote makes it. */
export const isCounted = (
  { newOption, option, options }: Vote,
  poll?: Pick<ForumPollPreviewFragment, 'inputs' | 'selectedOptions'> | null,
) => {
  if (newOption) return Boolean(poll?.inputs?.includes(newOption));
  const chosen = poll?.selectedOptions ?? [];
  const wanted = [options ?? option ?? []].flat();
  return (
    Boolean(poll) && chosen.length === wanted.length && wanted.every((one) => one !== null && chosen.includes(one))
  );
};

export const isPollEnded = (error: unknown) =>
  CombinedGraphQLErrors.is(error) &&
  error.errors.some(({ message, extensions }) => [message, ...Object.values(extensions ?? {})].includes('POLL_ENDED'));

/** What the server gives as a share of all votes, between none and all. */
export const shareOf = (progress?: number | null) => (progress && progress > 0 ? progress : 0);
