/** No page can open the browser's settings. */
export const openSystemSettings = () => undefined;
