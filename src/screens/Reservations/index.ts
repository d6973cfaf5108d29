export { isCalledOff } from './bookingFeedRules';
export { PeriodFilter } from './search/components/PeriodFilter';
export * from './search/searchCriteria';
