/*
 * Writes the terms of sale for one building, in English and French, with the building's name in
 * the opening sentence. Both versions are built, wordsFor returns the list of paragraphs to use,
 * and these are joined into one text.
 */
import type { Building } from '../building.mts';
import { condos } from '../condos.mts';
import { wordsFor } from '../examples.mts';

/** What occupants agree to before they pay: a plain text. */
export const writeSaleTerms = (building: Building, condoId: string) => {
  // An unknown building doesn't fail here; its name is left empty in the text.
  const { name = '' } = building.get(condos, condoId) ?? {};
  // The numbers are part of the texts, so a paragraph that is added or moved has to be renumbered
  // by hand, in both languages.
  const paragraphs = wordsFor(building, condoId, {
    en: [
      `These terms hold for everything that you order or book at ${name}.`,
      '1. Prices\nPrices are in the building’s currency. What is taken off by credits, by your company’s tab or by a code is shown before you pay.',
      '2. Payment\nYour card is charged when you confirm. What is paid on site is only reserved for you here.',
      '3. Cancelling\nEach service says until when you can cancel. After that it is yours, whether you come or not.',
      '4. Credits\nCredits can be used in this building only. They aren’t paid out.',
      '5. Questions\nWrite to the managers. They answer on working days.',
    ],
    fr: [
      `Ces conditions valent pour tout ce que vous commandez ou réservez à ${name}.`,
      '1. Prix\nLes prix sont dans la devise du bâtiment. Ce que déduisent vos crédits, le compte de votre entreprise ou un code s’affiche avant le paiement.',
      '2. Paiement\nVotre carte est débitée à la confirmation. Ce qui se paie sur place est seulement réservé ici.',
      '3. Annulation\nChaque service indique jusqu’à quand vous pouvez annuler. Passé ce délai, il vous est dû, que vous veniez ou non.',
      '4. Crédits\nLes crédits ne servent que dans ce bâtiment. Ils ne sont pas remboursés.',
      '5. Questions\nÉcrivez aux gestionnaires. Ils répondent les jours ouvrés.',
    ],
  });
  // Blank lines part the paragraphs, while the single line break inside one parts its heading from
  // its text.
  return paragraphs.join('\n\n');
};
