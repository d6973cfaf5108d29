/*
 * Turns the parts of an address into one line of text, either from a record handed in or from a
 * building looked up by its id, which goes through the same formatting.
 */
import { Condo } from './Condo';

interface Address {
  address?: string;
  postalCode?: string;
  city?: string;
  countryIso?: string;
}

type Part = 'address' | 'postalCode' | 'city';

const usualOrder: Part[] = ['address', 'postalCode', 'city'];
const orders: Partial<Record<string, Part[]>> = {
  US: ['address', 'city', 'postalCode'],
  GB: ['address', 'city', 'postalCode'],
  CN: ['postalCode', 'city', 'address'],
};

/** An address on one line, in the order of its country. */
export const getAddressFromInfo = (info: Address) => {
  // A code in small letters finds its order too; a missing or unlisted country takes the usual
  // one.
  const order = orders[info.countryIso?.toUpperCase() ?? ''] ?? usualOrder;
  const afterPostalCode = info.countryIso === 'AR' ? ', ' : ' ';
  // Blank parts vanish in the join. '1 rue Haute', '75001' and 'Paris' give '1 rue Haute, 75001
  // Paris, ', whose last comma is then cut.
  return order
    .map((part) => info[part]?.trim() && info[part].trim() + (part === 'postalCode' ? afterPostalCode : ', '))
    .join('')
    .replace(/,\s*$/, '');
};

export const getAddressFromCondoId = (condoId: string) => {
  const info = Condo.get(condoId).info;
  return getAddressFromInfo({
    address: info?.address,
    postalCode: info?.code,
    city: info?.city,
    countryIso: info?.countryIso,
  });
};
