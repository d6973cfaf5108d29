import type { Condo } from '~/core/buildings';

/** The building to which a card is billed: its number and name, unless that is its address, and where it is. */
export const getBuildingLines = ({ name, info }: Pick<Condo, 'name' | 'info'>) => {
  const { id: number = -1, address = '', code = '', city = '' } = info ?? {};
  const fullName = String(number) === '-1' ? name : `${number} ${name}`;
  return [name && address && name !== address ? fullName : '-', `${address},`, `${code} ${city}`];
};
