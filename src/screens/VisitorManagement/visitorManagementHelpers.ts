import type { VmVisitorFragment } from '~/graphql';

/** What a building knows of a visitor stands in fields that it names itself; these two are always there. */
export const getVisitorFullName = (visitor?: Pick<VmVisitorFragment, 'fields'> | null) => {
  const read = (name: string) => visitor?.fields?.find(({ fieldId }) => fieldId === name)?.value ?? '';
  return `${read('firstName')} ${read('lastName')}`;
};

/** A name as lists compare it with what is looked for. */
export const formatSearchName = (text: string) =>
  text
    .trim()
    .toLowerCase()
    .normalize('NFD')
    .replace(/\\/g, '')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/[^a-z0-9 ]\(\)/, '')
    .replace(/[\])}[{(*?+]/g, '')
    .replace(/\s+/g, ' ');
