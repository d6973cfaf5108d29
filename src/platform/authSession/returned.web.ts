import { maybeCompleteAuthSession } from 'expo-web-browser';

/** Whether this is only the window in which a sign-in page came back. It hands over its address and is closed. */
export const isReturnedSignInPage = () => Boolean(window.opener) && maybeCompleteAuthSession().type === 'success';
