/*
 * Prepares credit packs for sale: options for the list, sums for the summary, the order for the
 * server and the receipt made from that order. Packs hold cost in cents and credits in hundredths;
 * `addUp` stays in cents, whereas `writeOrder` divides by 100. A pack chosen twice is listed twice
 * in the input, and the functions count or merge these repeats themselves. Tax is taken out of the
 * price of a single pack and rounded there, which keeps the summary and the order in step.
 */
import type { SummaryLine, SummaryVat } from '~/components/ReservationSummary';
import type { SelectOption } from '~/components/selectOptions';
import { displayPriceWithCurrency } from '~/core/money';
import type { ReceiptSummary } from '~/screens/MarketPlace';
import type { BuildingCreditsPromoSettings } from '~/server/occupantService';
import { t } from '~/translations';

/**
 * The entries of `packForm` can be null or undefined; callers have to drop those first.
 */
export type CreditPack = NonNullable<BuildingCreditsPromoSettings['packForm'][number]>;

/** An entry of the list of packs. */
export type PackOption = SelectOption<string> & { additionnalInfo?: string };

const getInfo = ({ showAdditionnalInfo, additionnalInfo }: CreditPack) =>
  showAdditionnalInfo ? additionnalInfo : undefined;

/** What a pack gives for its price, and what its credits can pay for. */
export const getScopeText = ({ credits, cost, ...pack }: CreditPack, currency?: string | null) => {
  // A missing list counts as empty and null entries are dropped, so a pack left with nothing gets
  // the bare price text.
  const forResources = pack.forResources?.filter((item) => item !== null) ?? [];
  const hasGroup = (group: string) => forResources.some(({ id }) => id === group);
  // Leaves out group ids even if they carry a type, so a group isn't also counted as a single
  // item.
  const count = (type: string) =>
    forResources.filter((item) => item.type === type && !['all', 'all_mp', 'all_resource'].includes(item.id)).length;
  const [services, resources] = [count('marketPlace'), count('resource')];
  const values = { creditValue: credits / 100, euroValue: displayPriceWithCurrency(cost / 100, currency) };
  const amounts = { MPservices: services, resources };

  // Checked before the groups: one print item decides the text, even beside 'all'.
  if (count('print') > 0) return t('COMPANIES__CREDITS_FOR_EURO_PRINT', values);
  // Both groups together read the same as 'all'.
  if (hasGroup('all') || (hasGroup('all_mp') && hasGroup('all_resource'))) {
    return t('COMPANIES__CREDITS_FOR_EURO_ALL', values);
  }
  // Single services are already covered by this group, so just rooms are worth adding; the next
  // branch mirrors this for rooms.
  if (hasGroup('all_mp')) {
    const more = resources > 0 ? t('COMPANIES__CREDITS_FOR_EURO_AND_RESA', amounts) : '';
    return t('COMPANIES__CREDITS_FOR_EURO_ALL_MP', values) + more;
  }
  if (hasGroup('all_resource')) {
    const more = services > 0 ? t('COMPANIES__CREDITS_FOR_EURO_AND_MP', amounts) : '';
    return t('COMPANIES__CREDITS_FOR_EURO_ALL_RESA', values) + more;
  }
  // A count of zero yields `false`, which the filter removes, so the joining word appears only
  // between two parts.
  const single = [
    services > 0 && t('COMPANIES__CREDITS_FOR_EURO_MP', amounts),
    resources > 0 && t('COMPANIES__CREDITS_FOR_EURO_RESA', amounts),
  ].filter(Boolean);
  return t('COMPANIES__CREDITS_FOR_EURO_COST', values) + single.join(` ${t('AND')} `);
};

/**
 * Keeps the order of the packs and uses their `_id` as the option's id, by which a choice can be
 * traced back to its pack.
 */
export const getPackOptions = (packs: readonly CreditPack[], currency?: string | null): PackOption[] =>
  packs.map((pack) => ({
    _id: pack._id,
    label: pack.name,
    subText: getScopeText(pack, currency),
    subTextLines: 2,
    additionnalInfo: getInfo(pack),
  }));

/** In cents. */
const getNetCost = ({ cost }: CreditPack, vat: number) => Math.round(cost / (1 + vat / 100));

/** What the chosen packs come to, in cents; `vat` is a percentage. */
export const addUp = (packs: readonly CreditPack[], vat: number) => {
  // One line for each chosen pack, repeats included. `quantity` is the credits it gives, not a
  // number of packs: 1250 becomes 12.5. That is why the price excluding tax equals the unit price
  // and isn't multiplied.
  const lines = packs.map((pack): SummaryLine => {
    const net = getNetCost(pack, vat);
    return {
      name: pack.name,
      quantity: pack.credits / 100,
      description: getInfo(pack),
      price: { period: 'unit', unitPriceInclVat: pack.cost, unitPriceExclVat: net, priceExclVat: net },
    };
  });
  const total = packs.reduce((sum, { cost }) => sum + cost, 0);
  const net = lines.reduce((sum, { price }) => sum + price.priceExclVat, 0);
  // Tax is what the rounded nets leave of the total, so net and tax add up to the total exactly:
  // for 5000 and 1001 at 20 percent, 6001 - (4167 + 834) = 1000. Without packs there is no tax
  // line.
  const allVat: SummaryVat = packs.length > 0 ? [[`${vat}`, total - net]] : [];
  return { total, lines, allVat };
};

interface Buyer {
  userId: string;
  condoId: string;
}

/** The order as the server takes it: prices are in units of the currency here. */
export const writeOrder = (packs: readonly CreditPack[], vat: number, { userId, condoId }: Buyer) => {
  // Keeps the first of each `_id`, so products follow the order of first choice; their quantities
  // are counted over the full list.
  const distinct = packs.filter((pack, place) => packs.findIndex(({ _id }) => _id === pack._id) === place);
  // `amount` is summed in cents and divided once, which avoids adding up fractions. In
  // `packItems`, `cost` has to come after the spread to replace the cents, while `credits` stays
  // in hundredths beside `value` in whole credits.
  return {
    userId,
    condoId,
    creditsTabPromo: { credits: 0, tab: 0, promo: 0 },
    amount: addUp(packs, vat).total / 100,
    title: 'COMPANIES__INVOICE_CREDITS_TITLE',
    TZoffset: new Date().getTimezoneOffset(),
    products: distinct.map((pack) => ({
      name: pack.name,
      title: pack.name,
      quantity: packs.filter(({ _id }) => _id === pack._id).length,
      unit: '',
      priceHT: getNetCost(pack, vat) / 100,
      tva: vat,
      vat,
      description: '',
      price: pack.cost / 100,
      type: 'service',
    })),
    packItems: packs.map((pack) => ({
      pack: {
        key: pack.name,
        value: pack.name,
        subtitle: '',
        data: { ...pack, cost: pack.cost / 100, value: pack.credits / 100 },
      },
      active: true,
      forUsers: [userId],
      vat,
      priceExclVat: getNetCost(pack, vat) / 100,
    })),
  };
};

/**
 * Built from the merged products, so two of the same pack make one line with quantity 2 and the
 * price of one.
 */
export const getReceiptSummary = ({ products }: ReturnType<typeof writeOrder>): ReceiptSummary => ({
  creditsUsed: 0,
  creditsInEuro: 0,
  persoCreditsUsed: 0,
  persoCreditsInEuro: 0,
  tabUsed: 0,
  allCodeReduc: 0,
  services: products.map(({ quantity, description, vat, price, title }) => ({
    quantity,
    description,
    vat: `${vat}`,
    price,
    title,
  })),
});
