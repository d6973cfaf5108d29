export { default } from './StidScreen';
