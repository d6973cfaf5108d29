/** The sign-in page opens in a window of its own, which comes back to this page. */
export const redirectAddress = (_applicationId: string) => `${window.location.origin}/`;
