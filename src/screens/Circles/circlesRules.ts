import { matchesSearch } from '~/components/matchesSearch';
import { decodeHtml, isWebAddress, readHtmlLines } from '~/core/texts';
import { color } from '~/theme';
import type { CatalogueGroup, Order, OrderStatus, OrderSummary, Product } from './circlesService';

const statusColors: Record<OrderStatus, string> = {
  onGoing: color.status.yellow,
  processing: color.status.yellow,
  pendingPayment: color.status.red,
  cancel: color.status.red,
  closed: color.status.green,
};
export const getStatusColor = (status: OrderStatus = '') => statusColors[status] ?? color.status.unknown;

/** By which the catalogue is filtered. */
export const getGroupId = ({ label }: CatalogueGroup) => label.toLowerCase();

export interface Section<Row> {
  title?: string;
  rows: readonly Row[];
}

/** The groups of the catalogue, or the chosen one, with the services that the search finds. */
export const getCatalogueSections = (groups: readonly CatalogueGroup[], search: string, groupId: string) =>
  groups
    .filter((group) => !groupId || getGroupId(group) === groupId)
    .map(({ label, services }) => ({
      title: label,
      rows: services.filter((service) => matchesSearch(service.label, search)),
    }))
    .filter(({ rows }) => !search || rows.length > 0);

export const filterOrders = (orders: readonly OrderSummary[], search: string, status: OrderStatus) =>
  orders.filter((order) => (!status || order.status === status) && matchesSearch(order.externalId, search));

/** What is settled at the desk, or costs nothing, isn't ordered in numbers. A product without a price is. */
export const isQuantityLocked = ({ onlyAvailableOnsite, onQuoteProduct, price }: Product) =>
  Boolean(onlyAvailableOnsite || onQuoteProduct) || price === 0;

/** The words of a product's description, line by line. Its tags may be written as entities. */
export const getLongText = ({ longDescription = '' }: Product) => readHtmlLines(decodeHtml(longDescription)).trim();

/** Only unpaid orders that still stand, and whose page is known. */
export const canPay = ({ statusPayment, status, paymentUrl }: Order) =>
  statusPayment === 'pendingPayment' && status !== 'cancel' && isWebAddress(paymentUrl);

/** What the address of the payment page says of the payment; nothing as long as it goes on. */
export const readPaymentOutcome = (address: string) => {
  if (!address.includes('success-page')) return;
  return address.includes('success=true') ? 'paid' : 'unpaid';
};
