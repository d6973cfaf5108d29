export type { MarketBasket } from './basket';
export type { PaymentPageProps, ReceiptSummary } from './checkout';
export type { MarketOrder } from './order';
export { getVariantTitle, type MarketService } from './service';
export type { UserTransaction } from './transaction';
