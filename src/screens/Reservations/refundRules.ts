import { roundDecimal } from '~/core/money';
import { isPositiveFloat } from '~/core/texts';
import type { Booking, RefundData, RefundOffer } from '~/screens/Booking';

/** Onto the company's tab, in personal credits, or in the company's. The last two exclude each other. */
export type RefundKind = 'tab' | 'perso' | 'pro';

/** What somebody has chosen to give back. */
export interface RefundChoice {
  /** With none of them nothing is given back. */
  selectedOption: Record<RefundKind, boolean>;
  /** As typed: credits of either kind, and units of the currency. */
  creditsAmount?: string;
  tabAmount?: string;
  /** Ids of what the credits are good for. */
  forResource: string[];
  /** What a month leaves of the credits goes into the next. */
  reportCredits: boolean;
}

/** Managers type amounts; occupants take what they are offered. */
export interface Refunder {
  isManager: boolean;
  offer: RefundOffer;
  reservation: Pick<Booking, 'resourceId' | '__resource'>;
}

const nothing: RefundChoice['selectedOption'] = { tab: false, perso: false, pro: false };

export const startChoice = (isManager: boolean): RefundChoice => ({
  selectedOption: nothing,
  forResource: [],
  reportCredits: isManager,
});

// Amounts: texts with a decimal point on one side, whole cents and hundredths of credits on the other

const toHundredths = (text: string) => roundDecimal(Number(text) * 100);
const toText = (hundredths = 0) => (hundredths / 100).toFixed(2);

const isNonZero = (text?: string) => Boolean(Number(text));

/** What a field holds after a change. Many keyboards have a comma only. */
export const changeAmount = (former: string | undefined, typed: string) => {
  const text = typed.replace(',', '.');
  return isPositiveFloat(text) ? text || undefined : former;
};

/** What a field holds once it is left. */
export const completeAmount = (text = '') => (/\d/.test(text) ? toText(toHundredths(text)) : undefined);

// Choosing

/** In hundredths. Occupants see what is left beside the tab. */
export const getMaxCredits = (
  { isManager, offer }: Refunder,
  kind: 'perso' | 'pro',
  { tab }: RefundChoice['selectedOption'],
) => {
  const company = tab && !isManager ? offer.companyCreditsWithTab : offer.companyCredits;
  return (kind === 'perso' ? offer.persoCredits : company)?.maxCredits ?? 0;
};

const takeOffer = (refunder: Refunder, selectedOption: RefundChoice['selectedOption']): RefundChoice => {
  const { tab, perso } = selectedOption;
  const pro = selectedOption.pro && getMaxCredits(refunder, 'pro', selectedOption) > 0;
  const hasCredits = perso || pro;
  return {
    selectedOption: { tab, perso, pro },
    creditsAmount: hasCredits ? toText(getMaxCredits(refunder, perso ? 'perso' : 'pro', selectedOption)) : undefined,
    tabAmount: tab ? toText(refunder.offer.maxTab) : undefined,
    forResource: hasCredits ? [refunder.reservation.resourceId] : [],
    reportCredits: false,
  };
};

/** What the credits leave of the price. */
const proposeTab = ({ priceToRefund = 0, maxTab = 0, companyCredits }: RefundOffer, credits: string) => {
  const worth = roundDecimal(Number(credits) * (companyCredits?.creditEuroValue ?? 0));
  return toText(Math.min(Math.max(priceToRefund - worth, 0), maxTab));
};

const proposeAmounts = (refunder: Refunder, former: RefundChoice, kind: RefundKind) => {
  const { offer } = refunder;
  const { selectedOption, creditsAmount, tabAmount } = former;
  if (kind === 'tab') {
    if (isNonZero(tabAmount)) return { creditsAmount: undefined };
    const isBesideCredits = selectedOption.pro && creditsAmount && isNonZero(creditsAmount);
    return {
      creditsAmount: undefined,
      tabAmount: isBesideCredits ? proposeTab(offer, creditsAmount) : toText(offer.maxTab),
    };
  }
  // An amount of the other kind of credits says nothing about these.
  const isKept = isNonZero(creditsAmount) && !selectedOption[kind === 'perso' ? 'pro' : 'perso'];
  return isKept ? {} : { creditsAmount: toText(getMaxCredits(refunder, kind, selectedOption)) };
};

export const selectOption = (
  refunder: Refunder,
  former: RefundChoice,
  kind: RefundKind | 'no',
  isTicked: boolean,
): RefundChoice => {
  const selectedOption = kind === 'no' ? nothing : { ...former.selectedOption, [kind]: isTicked };
  if (isTicked && kind === 'perso') selectedOption.pro = false;
  if (isTicked && kind === 'pro') selectedOption.perso = false;
  if (!Object.values(selectedOption).includes(true)) {
    return { ...former, selectedOption, creditsAmount: undefined, tabAmount: undefined };
  }
  if (!refunder.isManager) return takeOffer(refunder, selectedOption);
  return { ...former, selectedOption, ...(isTicked && kind !== 'no' && proposeAmounts(refunder, former, kind)) };
};

// Checking

/** Whether more would be given back than is offered. */
export const checkError = (offer: RefundOffer, { selectedOption, creditsAmount, tabAmount }: RefundChoice) => {
  const { tab, perso, pro } = selectedOption;
  const { priceToRefund = 0, maxTab = 0 } = offer;
  let worth = 0;
  if ((perso || pro) && creditsAmount) {
    const { maxCredits = 0, creditEuroValue = 0 } = (pro ? offer.companyCredits : offer.persoCredits) ?? {};
    const credits = toHundredths(creditsAmount);
    if (credits > maxCredits) return true;
    worth = Math.ceil((credits * creditEuroValue) / 100);
  }
  if (!tab || !tabAmount) return false;
  const ontoTab = toHundredths(tabAmount);
  return ontoTab > maxTab || worth + ontoTab > priceToRefund;
};

/** Whether all is there that the ticked options need. */
export const isFormValid = ({ selectedOption, creditsAmount, tabAmount, forResource }: RefundChoice) => {
  const { tab, perso, pro } = selectedOption;
  const hasCredits = Number(creditsAmount) > 0 && forResource.length > 0;
  return (!(perso || pro) || hasCredits) && (!tab || /\d/.test(tabAmount ?? ''));
};

// What is sent

const findForResources = ({ isManager, offer, reservation }: Refunder, chosen: string[]) => {
  const entries = (offer.resources ?? []).map(({ value }) => value);
  const eligible = reservation.__resource?.refundConfig?.eligibleResources ?? [];
  if (isManager || eligible.length === 0) return entries.filter(({ id }) => chosen.includes(id));
  const ids = [reservation.resourceId, ...eligible.map(({ id }) => id)];
  const found = entries.filter(({ id }) => ids.includes(id));
  const all = found.find(({ id }) => id === 'all_resource');
  return all ? [all] : found;
};

/** Nothing when nothing is given back. */
export const getRefundData = (refunder: Refunder, choice: RefundChoice, now: Date): RefundData | undefined => {
  const { selectedOption, creditsAmount, tabAmount, forResource, reportCredits } = choice;
  const { tab, perso, pro } = selectedOption;
  if (!tab && !perso && !pro) return undefined;
  const amount = perso || pro ? creditsAmount : undefined;
  const grant = (credits: string) => ({
    amount: credits,
    active: true as const,
    amountUnit: 'month' as const,
    cumulateCredits: reportCredits,
    forResources: findForResources(refunder, forResource),
    startDate: null,
    endDate: now,
  });
  return {
    isPerso: Boolean(amount && perso),
    ...(amount && { credits: [grant(amount)] }),
    ...(tab && tabAmount && { tab: { amount: tabAmount } }),
  };
};
