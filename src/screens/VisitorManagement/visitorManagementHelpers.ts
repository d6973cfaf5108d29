import type { VmVisitorFragment } from '~/graphql';

/** What a building knows of a visitor stands in fields that it names itself; these two are always there. */
export const getVisitorFullName = (visitor?: Pick<VmVisitorFragment, 'fields'> | null) => {
  const read = (name: string) => visitor?.fields?.find(({ fieldId }) => fieldId === name)?.value ?? '';
  return `${read('firstName')} ${read('lastName')}`;
};
