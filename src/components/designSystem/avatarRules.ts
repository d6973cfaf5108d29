import { takeStart } from '~/core/texts';

/** One of eleven tints, always the same for the same name. */
export const getTint = (name: string) => {
  let hash = 0;
  for (let index = 0; index < name.length; index += 1) hash = (hash * 31 + name.charCodeAt(index)) % 2147483647;
  return hash % 11;
};

/** The first letters of the first and the last word. */
export const getInitials = (name = '') => {
  if (!name) return '?';
  const words = name.trim().split(' ');
  const [first = '', last = ''] = [words[0], words.length > 1 ? words.at(-1) : ''];
  return (takeStart(first, 1) + takeStart(last, 1)).toUpperCase();
};
