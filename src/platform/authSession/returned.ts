/** Whether this is only the window in which a sign-in page came back: then the application doesn't start in it. */
export const isReturnedSignInPage = () => false;
