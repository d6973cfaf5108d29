import { matchesSearch } from '~/components/matchesSearch';
import { parseDelta, toLines } from '~/components/PvRichTextViewer/delta';
import { readDate } from '~/core/dates';
import type { UserDocument } from '~/server/meteor/documents';
import { color } from '~/theme';
import { t } from '~/translations';
import { getPriceLine, getTaxNote, isOutOfStock, isServiceVisible, type PriceDisplay } from '../offer';
import { toMoney } from '../paying/totals';
import type { MarketCategoryNode, MarketService } from '../service';

/** By id, with the variants. */
type Services = Partial<Record<string, MarketService>>;

/** What a building has for somebody, the latest change first; without a building, what all of theirs have. */
export const getVisibleServices = (
  services: Services,
  condoId: string | null | undefined,
  { role, companyByCondo }: Pick<UserDocument, 'role' | 'companyByCondo'>,
) =>
  Object.values(services)
    .filter((service) => service !== undefined)
    .filter((service) => !service.parentServiceId && service.createdAt && (!condoId || service.condoId === condoId))
    .filter((service) =>
      isServiceVisible(service, { isManager: role === 'manager', companyId: companyByCondo?.[service.condoId] }),
    )
    .sort((one, other) => Number(other.updatedAt ?? 0) - Number(one.updatedAt ?? 0));

export const getTypeLabel = ({ type }: Pick<MarketService, 'type'>) =>
  type ? t(`MP_SERVICE_${type.toUpperCase()}`) : '';

const getWords = (description = '') => {
  const operations = parseDelta(description);
  if (!operations) return description;
  return toLines(operations)
    .map(({ runs }) => runs.map(({ text }) => text).join(''))
    .join('\n');
};

/** The services with a description in which a text is found: first those that the building has put in order. */
export const listServices = (visible: readonly MarketService[], text: string, order: readonly string[]) => {
  const places = new Map(order.map((id, place) => [id, place]));
  const placeOf = ({ _id }: MarketService) => places.get(_id) ?? order.length;
  const isFound = (service: MarketService) =>
    [service.title, service.price, getWords(service.description), getTypeLabel(service)].some(
      (part) => part && matchesSearch(`${part}`, text),
    );
  return visible
    .filter((service) => service.description && (!text || isFound(service)))
    .sort((one, other) => placeOf(one) - placeOf(other));
};

// Stock

/** A service with variants is sold out when they all are. */
const isSoldOut = (service: MarketService, services: Services) => {
  if (!service.multiple_article || service.isThirdParty) return isOutOfStock(service);
  const variants = (service.categoriesId ?? []).map((id) => services[id]);
  return !variants.some((variant) => variant?.unlimited_quantity || Number(variant?.quantity_available) > 0);
};

/** In days after the one on which it came. */
const newsLength = 3;

export const labelColor = {
  OUT_OF_ORDER: color.lightRed,
  LAST_ONE: color.lightYellow,
  NEW: color.lightGreen,
} as const;

/** What is to be known of a service at first sight, named as the text keys are. */
export const getServiceLabel = (
  service: MarketService,
  services: Services,
  now = readDate(),
): keyof typeof labelColor | undefined => {
  if (isSoldOut(service, services)) return 'OUT_OF_ORDER';
  if (service.quantity_available === '1' && !service.unlimited_quantity) return 'LAST_ONE';
  const age = now.diff(readDate(service.createdAt).startOf('day'), 'day');
  return age <= newsLength ? 'NEW' : undefined;
};

// Prices

const listVariantIds = (nodes: readonly MarketCategoryNode[] = []): string[] =>
  nodes.flatMap(({ categories, serviceId }) => (categories ? listVariantIds(categories) : (serviceId ?? [])));

const getComparablePrice = ({ price, vat }: MarketService, { priceNoTax }: PriceDisplay) =>
  (Number(price) || 0) / (priceNoTax?.mp === true ? 1 + Number(vat ?? 0) / 100 : 1);

/** The price of a service, or of its cheapest variant: "From £9.50 (incl. VAT)". */
export const getCataloguePrice = (service: MarketService, services: Services, display: PriceDisplay) => {
  if (!service.multiple_article) return getPriceLine(service, display);
  if (service.isThirdParty) return { price: '', tax: '' };
  const prices = listVariantIds(service.categories)
    .flatMap((id) => services[id] ?? [])
    .map((variant) => getComparablePrice(variant, display));
  if (!prices.some(Boolean)) return { price: t('NO_PRICE'), tax: '' };
  const lowest = Math.min(...prices);
  if (!lowest) return { price: t('MARKETPLACE__SEVERAL_PRICES'), tax: '' };
  const price = toMoney(lowest, display.currency);
  return { price: price && `${t('MARKETPLACE__PRICE_FROM')} ${price}`, tax: getTaxNote(display) };
};
