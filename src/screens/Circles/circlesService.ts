import { Meteor, withoutNulls } from '~/server/meteor';
import { t } from '~/translations';
import type { RequestForm, SubmittedAnswer } from './requestRules';

// What the server tells of the concierge, as far as the screens read it. Amounts are in the building's currency, not in
// cents, taxes included.

export interface CatalogueService {
  code: string;
  label: string;
  /** How many products it has. */
  nbProduct?: number;
  imageUrl?: string;
  description?: string;
}

export interface CatalogueGroup {
  label: string;
  services: CatalogueService[];
}

export interface Product {
  reference: string;
  name: string;
  price?: number;
  /** Its price is agreed on at the concierge's desk. */
  onQuoteProduct?: boolean;
  onlyAvailableOnsite?: boolean;
  imageUrl?: string;
  description?: string;
  /** HTML. */
  longDescription?: string;
}

export interface ProductCategory {
  categoryLabel: string;
  products: Product[];
}

export interface CartLine extends Pick<Product, 'reference' | 'name' | 'price' | 'onQuoteProduct'> {
  quantity: number;
  /** The note given when the product was added. */
  comment?: string;
}

export interface Cart {
  /** Stays the id of the order that the cart becomes. */
  _id: string;
  total?: number;
  productData?: CartLine[];
}

/** "pendingPayment", "processing", "onGoing", "cancel" or "closed"; the provider may add others. */
export type OrderStatus = string;

export interface OrderSummary {
  _id: string;
  /** The provider's number. */
  externalId: string;
  status?: OrderStatus;
  createdAt: Date;
  total?: number;
}

export interface OrderLine {
  reference: string;
  /** The product's name. */
  service: string;
  quantity?: number;
  price?: number;
  onQuoteProduct?: boolean;
  description?: string;
}

export interface Order extends Omit<OrderSummary, '_id'> {
  /** "pendingPayment" until it is paid. */
  statusPayment?: string;
  paymentDate?: Date;
  /** Where it is paid. */
  paymentUrl?: string;
  productData?: OrderLine[];
}

const call = async <Answer>(method: string, condoId: string, ...args: unknown[]) =>
  withoutNulls(await Meteor.call<Answer>(method, 'circlesIntegration', condoId, ...args));

/** The provider's lists can have gaps, and be something else altogether when it has nothing to tell. */
const callForList = async <Entry>(...args: Parameters<typeof call>) => {
  const list = await call<Entry[] | string | null>(...args);
  return Array.isArray(list) ? list : [];
};

const callForCategories = async <Entry>(...args: Parameters<typeof call>) => {
  const categories = await callForList<{ categoryLabel?: string; products?: Entry[] }>(...args);
  return categories.map(({ categoryLabel = '', products = [] }) => ({ categoryLabel, products }));
};

/** The concierge speaks two languages. */
const getLanguage = () => (t('LANG') === 'fr' ? 'fr' : 'en');

/** The concierge "circles", which the server asks on behalf of the user. */
export const circlesService = {
  getServices: async (condoId: string, type: 'Product' | 'Custom_Service'): Promise<CatalogueGroup[]> => {
    const language = getLanguage();
    const groups = await callForList<Partial<CatalogueGroup>>('concierge.getArbo', condoId, type, null, language);
    return groups.map(({ label = '', services = [] }) => ({ label, services }));
  },
  getProducts: (condoId: string, serviceCode: string) =>
    callForCategories<Product>('concierge.getProducts', condoId, serviceCode, getLanguage()),
  getPersonalizedProducts: (condoId: string, serviceCode: string) =>
    callForCategories<RequestForm>('concierge.getPersonalRequestList', condoId, serviceCode, getLanguage()),
  /** The address of the terms of sale. */
  getCgvUrl: (condoId: string) => call<string>('concierge.getCgv', condoId),
  /** Sends a personalised request. */
  createOrder: (condoId: string, answers: SubmittedAnswer[], customServiceCode: string) =>
    call('concierge.createOrder', condoId, answers, null, getLanguage(), customServiceCode),

  addToCart: (condoId: string, reference: string, quantity = 1, note?: string) =>
    call('externalCart.add', condoId, reference, quantity, note),
  removeFromCart: (condoId: string, reference: string, quantity = 1) =>
    call('externalCart.remove', condoId, reference, quantity),
  /** Null where nothing was ever put into one. */
  getCart: (condoId: string) => call<Cart | null>('externalCart.get', condoId),
  /** For a sender: another count says that some were added or taken out. */
  async countInCart(condoId: string, reference: string) {
    const cart = await circlesService.getCart(condoId);
    return [`${cart?.productData?.find((line) => line.reference === reference)?.quantity ?? 0}`];
  },
  /** Orders what is in the cart. Gives the address of the payment page, or an empty text when nothing is to be paid. */
  validateCart: (condoId: string) => call<string>('externalCart.validate', condoId),
  getCartOrders: (condoId: string) => callForList<OrderSummary>('externalCart.getHistory', condoId, getLanguage()),
  getCartOrderDetails: (condoId: string, cartId: string) =>
    call<Order>('externalCart.getOrderDetails', condoId, cartId),
  getCartOrderStatus: (condoId: string, cartId: string) =>
    call<OrderStatus>('externalCart.getOrderStatus', condoId, cartId, getLanguage()),
};
