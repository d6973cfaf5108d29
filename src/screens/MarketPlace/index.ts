export type { MarketBasket } from './basket';
export type { CheckoutProps, PaymentPageProps, ReceiptProps, ReceiptSummary, TellPayment } from './checkout';
export type { MarketOrder } from './order';
export { getVariantTitle, type MarketService } from './service';
export type { TransactionProduct, UserTransaction } from './transaction';
