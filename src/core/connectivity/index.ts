export { useStatusNet } from './useStatusNet';
