export type { ClassifiedAd } from './classifiedsService';
export { AdsCard } from './components/AdsCard';
