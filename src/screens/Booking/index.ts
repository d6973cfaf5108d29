export type * from './bookingTypes';
export type * from './priceTypes';
export type * from './resourceTypes';
