/** A text as the menu's search compares it: without case, accents and what regular expressions read as signs. */
const formatSearchName = (name: string) =>
  name
    .trim()
    .toLowerCase()
    .normalize('NFD')
    .replace(/\\|[\u0300-\u036f]/g, '')
    .replace(/[^a-z 0-9]\(\)/, '')
    .replace(/[\])}[{(*?+]/g, '')
    .replace(/\s+/g, ' ');

export const filterByTitle = <Entry extends { title?: string }>(entries: Entry[], search: string) => {
  const pattern = new RegExp(formatSearchName(search), 'i');
  return entries.filter(({ title = '' }) => pattern.test(formatSearchName(title)));
};
