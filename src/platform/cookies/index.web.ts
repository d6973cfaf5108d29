/** A page can't touch the cookies of the sign-in pages: those belong to the browser. */
export const clearCookies = async () => {};
