export { dropUnknown, getScopeLabel, type PaidReference, type PaidResourceOption } from './credits/paidItems';
export { isPaid } from './payment/paymentResult';
export { getAngularDomain } from './payment/webApplication';
