import type { SelectOption } from '~/components/selectOptions';
import { t } from '~/translations';

/** By the operators' ids: some name their allergens in French, the others give them letters. */
export const allergensImages: Partial<Record<string, string>> = {
  Céleri: 'allergenCellery',
  L: 'allergenCellery',
  Maïs: 'allergenCorn',
  Oeufs: 'allergenEggs',
  C: 'allergenEggs',
  Poissons: 'allergenFish',
  D: 'allergenFish',
  Gluten: 'allergenGluten',
  F: 'allergenGluten',
  Lupin: 'allergenLupine',
  N: 'allergenLupine',
  Lait: 'allergenMilk',
  A: 'allergenMilk',
  Mollusques: 'allergenMolluscs',
  O: 'allergenMolluscs',
  Moutarde: 'allergenMustard',
  M: 'allergenMustard',
  'Fruits à coque': 'allergenNuts',
  G: 'allergenNuts',
  Arachides: 'allergenPeanuts',
  K: 'allergenPeanuts',
  Sésame: 'allergenSesame',
  H: 'allergenSesame',
  Crustacés: 'allergenShellfish',
  E: 'allergenShellfish',
  Soja: 'allergenSoy',
  B: 'allergenSoy',
  Sulfites: 'allergenSulphites',
  I: 'allergenSulphites',
};

export type AllergenOption = SelectOption<string> & { _id: string };

/** An operator's allergens, to be chosen from. */
export const createAllergensObject = (
  allergens: readonly { id: string; displayValue?: string | null }[],
): AllergenOption[] =>
  allergens.map(({ id, displayValue }) => ({ _id: id, label: t(displayValue ?? id), icon: allergensImages[id] }));
