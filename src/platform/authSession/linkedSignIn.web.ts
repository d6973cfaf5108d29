/** In a browser the link would open a second page, which knows nothing of this sign-in: so it is given here. */
export { openSignInPage as openLinkedSignIn } from '.';
