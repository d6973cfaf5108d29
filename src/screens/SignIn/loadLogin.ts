import { loginSettings } from '~/server/signIn/loginSettings';

/** The client's way of signing in may change from one opening to the next. */
export const loadLogin = () => (loginSettings.VLXenabled ? import('./LoginScreen') : import('./SigninScreen'));
