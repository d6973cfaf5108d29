export { isCalledOff } from './bookingFeedRules';
export { PeriodFilter } from './search/components/PeriodFilter';
export { durationChoices, isHalfDay } from './search/searchCriteria';
