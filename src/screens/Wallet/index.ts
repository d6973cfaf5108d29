export { getScopeLabel, type PaidReference, type PaidResourceOption } from './credits/paidItems';
