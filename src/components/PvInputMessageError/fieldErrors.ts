export type Validator = (text: string) => boolean;

/** What is wrong with the text: the messages whose rule, at the same place in its list, the text breaks. */
export const getErrorMessages = (
  text: string,
  isValidate: Validator | readonly Validator[],
  errorMessage: string | readonly string[],
) => {
  const rules = [isValidate].flat();
  return [errorMessage].flat().filter((_, place) => rules[place]?.(text) === false);
};
