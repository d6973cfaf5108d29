import { prepareHome } from '~/screens/Feed';
import { loginSettings } from '~/server/signIn/loginSettings';

/** In milliseconds: until the sign-in screen stands. */
const openingTime = 500;

/** The client's way of signing in may change from one opening to the next. The home loads while the user types. */
export const loadLogin = () => {
  setTimeout(prepareHome, openingTime);
  return loginSettings.VLXenabled ? import('./LoginScreen') : import('./SigninScreen');
};
