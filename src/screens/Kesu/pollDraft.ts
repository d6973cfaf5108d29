import type { KesuPost, PollData } from './kesuPost';

type Option = PollData['options'][number];

/** How many options a poll has at least. */
export const fewestOptions = 2;

const isBlank = ({ option }: Option) => option.trim() === '';

export const newOption = (): Option => ({ key: '', option: '' });

/** The poll of a post that is being edited. */
export const getKesuPollData = (post?: Pick<KesuPost, 'poll'>): PollData | null =>
  post?.poll
    ? {
        allowMultipleAnswers: Boolean(post.poll.multipleVotesAllowed),
        options: (post.poll.options ?? []).map(({ key, option }) => ({ key: key ?? '', option: option ?? '' })),
      }
    : null;

/** Whether the option must be filled in: the first ones can't be left empty, the others are dropped then. */
export const isMissing = (option: Option, place: number) => place < fewestOptions && isBlank(option);

/** The options that people can vote for, numbered from 1. */
export const numberOptions = (options: readonly Option[]) =>
  options.filter((option) => !isBlank(option)).map(({ option }, place) => ({ option, key: `${place + 1}` }));
