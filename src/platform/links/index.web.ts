/** The page's own address is the link; another one is another page. */
export const watchLinks = (onLink: (address: string) => void) => onLink(window.location.href);
