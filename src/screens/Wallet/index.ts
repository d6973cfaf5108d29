export { getScopeLabel, type PaidReference, type PaidResourceOption } from './credits/paidItems';
export { getAngularDomain } from './payment/webApplication';
