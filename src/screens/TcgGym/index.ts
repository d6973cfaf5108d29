export { getBookState } from './tcgRules';
export { gym_hour_format } from './tcgService';
