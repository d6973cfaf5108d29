import { Meteor } from '~/server/meteor';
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
  status: OrderStatus;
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

interface RequestGroup {
  categoryLabel: string;
  products: RequestForm[];
}

const call = <Answer>(method: string, condoId: string, ...args: unknown[]) =>
  Meteor.call<Answer>(method, 'circlesIntegration', condoId, ...args);

/** The provider's lists can have gaps, and be something else altogether when it has nothing to tell. */
const callForList = async <Entry>(...args: Parameters<typeof call>) => {
  const list = await call<(Entry | null)[] | string | null>(...args);
  return Array.isArray(list) ? list.filter((entry) => entry !== null) : [];
};

/** The concierge speaks two languages. */
const getLanguage = () => (t('LANG') === 'fr' ? 'fr' : 'en');

/** The concierge "circles", which the server asks on behalf of the user. */
export const circlesService = {
  getServices: (condoId: string, type: 'Product' | 'Custom_Service') =>
    callForList<CatalogueGroup>('concierge.getArbo', condoId, type, null, getLanguage()),
  getProducts: (condoId: string, serviceCode: string) =>
    callForList<ProductCategory>('concierge.getProducts', condoId, serviceCode, getLanguage()),
  getPersonalizedProducts: (condoId: string, serviceCode: string) =>
    callForList<RequestGroup>('concierge.getPersonalRequestList', condoId, serviceCode, getLanguage()),
  /** The address of the terms of sale. */
  getCgvUrl: (condoId: string) => call<string>('concierge.getCgv', condoId),
  /** Sends a personalised request. */
  createOrder: (condoId: string, answers: SubmittedAnswer[], customServiceCode: string) =>
    call('concierge.createOrder', condoId, answers, null, getLanguage(), customServiceCode),

  addToCart: (condoId: string, reference: string, quantity = 1, note?: string) =>
    call('externalCart.add', condoId, reference, quantity, note),
  removeFromCart: (condoId: string, reference: string, quantity = 1) =>
    call('externalCart.remove', condoId, reference, quantity),
  getCart: (condoId: string) => call<Cart>('externalCart.get', condoId),
  /** For a sender: another count says that some were added or taken out. */
  async countInCart(condoId: string, reference: string) {
    const { productData = [] } = await circlesService.getCart(condoId);
    return [`${productData.find((line) => line.reference === reference)?.quantity ?? 0}`];
  },
  /** Orders what is in the cart. Gives the address of the payment page, or an empty text when nothing is to be paid. */
  validateCart: (condoId: string) => call<string>('externalCart.validate', condoId),
  getCartOrders: (condoId: string) => callForList<OrderSummary>('externalCart.getHistory', condoId, getLanguage()),
  getCartOrderDetails: (condoId: string, cartId: string) =>
    call<Order>('externalCart.getOrderDetails', condoId, cartId),
  getCartOrderStatus: (condoId: string, cartId: string) =>
    call<OrderStatus>('externalCart.getOrderStatus', condoId, cartId, getLanguage()),
};
