import type { PaymentMethodChoice } from '../prices/priceTypes';

export type Means = keyof PaymentMethodChoice;

/** Company credits and the company's tab go together; the user's own credits exclude both. */
export const toggleMeans = (choice: PaymentMethodChoice, means: Means): PaymentMethodChoice => {
  const isChosen = !choice[means];
  if (means === 'persoCredits') return { credit: false, tab: false, persoCredits: isChosen };
  return { ...choice, persoCredits: false, [means]: isChosen };
};

interface Offer {
  canUseCard?: boolean;
  /** All but the card. */
  offered: readonly Means[];
}

/** What must be paid with, when there is nothing to choose from. */
export const findOnlyMeans = ({ canUseCard, offered }: Offer) =>
  !canUseCard && offered.length === 1 ? offered[0] : undefined;

/** The company's credits cover the price, and leave nothing for its tab. */
export const isTabSpare = (
  choice: PaymentMethodChoice,
  { creditsUsed, tabUsed }: Record<'creditsUsed' | 'tabUsed', number>,
) => choice.tab && tabUsed === 0 && creditsUsed > 0;
