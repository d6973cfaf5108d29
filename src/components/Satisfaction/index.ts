export { PvSatisfactionButton } from './PvSatisfactionButton';
export { PvSatisfactionModal } from './PvSatisfactionModal';
export type { RatingData } from './ratingData';
export { ServiceTimes } from './ServiceTimes';
