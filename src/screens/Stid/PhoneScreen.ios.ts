export { default } from './StidScreenContainer';
