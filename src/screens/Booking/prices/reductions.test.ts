/*
 * Prices in cents are reduced by a promo code, credits and the tab, and the results compared with
 * amounts worked out by hand. The builders start from means with nothing chosen and empty
 * balances, then switch on what a case needs. getReservationReductions is checked for what each
 * means takes in turn, getPriceInCredit for what the choice of means displays.
 */
import type { AppliedPromoCode } from './priceTypes';
import { getPriceInCredit, getPromoCodeReduc, getReservationReductions, type PaymentMeans } from './reductions';

const none = { credit: false, tab: false, persoCredits: false };
/**
 * A change replaces a whole property, so whoever passes `balances` has to give all three of them.
 */
const means = (change: Partial<PaymentMeans>): PaymentMeans => ({
  paymentMethod: none,
  balances: { credits: 0, persoCredits: 0, tab: 0 },
  canUseCompanyMeans: true,
  ...change,
});
const tenPercent: AppliedPromoCode = { code: 'TEN', valid: true, promo: 10, isPercent: true };

// Half a cent survives at this stage: 10 percent of 12345 is 1234.5. A fixed code is in units of
// the currency, so 10 takes 1000 cents, and never more than the amount.
test.each([
  [12_345, tenPercent, 1234.5],
  [1000, { ...tenPercent, isPercent: false }, 1000],
  [5000, { ...tenPercent, isPercent: false }, 1000],
  [5000, undefined, 0],
])('of %p cents, the promo code %p takes %p', (amount, promo, reduc) => {
  expect(getPromoCodeReduc(amount, promo)).toBe(reduc);
});

/**
 * `creditValue` credits are worth `euroValue` units of the currency: at 10 for 4, 2000 hundredths
 * cover 2000 x 4 / 10 = 800 cents. Settings may be text, as they are parsed.
 */
const companyCredits = (credits: number, creditValue: number | string, euroValue: number | string, tab = 0) =>
  means({
    paymentMethod: { ...none, credit: true, tab: true },
    balances: { credits, tab, persoCredits: 0 },
    companyCreditSettings: { creditValue, euroValue },
  });
/**
 * What can be spent comes from `persoCreditsAvailable`, already in hundredths, and not from the
 * balances.
 */
const persoCredits = (persoCreditsAvailable: number) =>
  means({
    paymentMethod: { ...none, persoCredits: true },
    persoCreditsAvailable,
    persoCreditSettings: { creditValue: 10, euroValue: 4 },
  });

test.each([
  ['credits worth 2', 1000, companyCredits(3, 1, 2), { used: 300, euro: 600, tab: 0 }],
  ['10 credits worth 4', 1000, companyCredits(20, '10', '4'), { used: 2000, euro: 800, tab: 0 }],
  ['credits for the whole price', 1000, companyCredits(50, 10, 4), { used: 2500, euro: 1000, tab: 0 }],
  ['a balance with decimals', 1000, companyCredits(4.35, 1, 1), { used: 435, euro: 435, tab: 0 }],
  ['credits worth nothing', 1000, companyCredits(50, 0, 4), { used: 0, euro: 0, tab: 0 }],
  ['credits, and the tab for the rest', 1000, companyCredits(3, 1, 2, 100), { used: 300, euro: 600, tab: 400 }],
  ['an overdrawn tab', 1000, companyCredits(3, 1, 2, -5), { used: 300, euro: 600, tab: 0 }],
  [
    'means that the user may not use',
    1000,
    { ...companyCredits(3, 1, 2, 100), canUseCompanyMeans: false },
    { used: 0, euro: 0, tab: 0 },
  ],
])('%s', (_, amount, paymentMeans, { used, euro, tab }) => {
  // Credits go first and the tab pays what they leave: 1000 - 600 = 400. For 4.35 credits, a plain
  // x 100 falls just below 435 and would lose a hundredth when rounded down.
  const reductions = getReservationReductions(amount, undefined, paymentMeans);
  expect(reductions).toMatchObject({ creditsReduc: { used, euro }, tabReduc: tab, totalReduc: euro + tab });
});

test("the user's own credits cover what they are worth", () => {
  const { persoCreditsReduc } = getReservationReductions(1000, undefined, persoCredits(1500));
  expect(persoCreditsReduc).toEqual({ used: 1500, euro: 600 });
  // No more is used than the price needs: 1000 x 10 / 4 = 2500 of the 9000.
  expect(getReservationReductions(1000, undefined, persoCredits(9000)).persoCreditsReduc.used).toBe(2500);
});

test('what is taken off are whole cents that add up to the price', () => {
  // The code leaves 11110.5, which rounds to 11111, so it counts for 1234. The credits then take
  // the remaining 11111.
  const { promo, creditsReduc, totalReduc } = getReservationReductions(12_345, tenPercent, companyCredits(200, 1, 1));
  expect([promo.reduc, creditsReduc.euro, totalReduc]).toEqual([1234, 11_111, 12_345]);
});

test('what a booking has already taken stays as it is', () => {
  const reductions = { hasBeenConsumed: true, credits: 4.35, creditsInEuro: 8.7, tab: 2 };
  // Plenty of credits and tab are on offer, to show that the recorded amounts win over them.
  const changed = { ...companyCredits(100, 1, 2, 100), booking: { reductions } };
  expect(getReservationReductions(5000, undefined, changed)).toMatchObject({
    creditsReduc: { used: 435, euro: 870 },
    tabReduc: 200,
    totalReduc: 1070,
  });
  const rights = { canUseCompanyCredits: true, canUsePersoCredits: false };
  expect(getPriceInCredit(5000, { role: 'occupant' }, rights, changed)).toEqual({ credit: 435, euro: 870 });
});

test.each([
  ['company credits', 'occupant', companyCredits(3, 1, 2), { credit: 300, euro: 400 }],
  [
    'company credits that are not chosen',
    'occupant',
    { ...companyCredits(3, 1, 2), paymentMethod: none },
    { credit: 300, euro: 1000 },
  ],
  ['own credits', 'occupant', persoCredits(1500), { credit: 1500, euro: 400 }],
  ['no credits, while the tab can pay it', 'occupant', companyCredits(3, 0, 2, 100), { credit: 0, euro: 1000 }],
  ['a manager', 'manager', companyCredits(3, 1, 2), { credit: 0, euro: 0 }],
])('the choice of means shows %s', (_, role, paymentMeans, expected) => {
  const rights = { canUseCompanyCredits: true, canUsePersoCredits: true };
  // Credits that aren't chosen are still shown, but leave the amount whole. The tab isn't
  // subtracted here.
  expect(getPriceInCredit(1000, { role }, rights, paymentMeans)).toEqual(expected);
});
