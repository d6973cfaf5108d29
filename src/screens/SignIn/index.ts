export { PasswordInput } from './components/PasswordInput';
