/** The page's own address is the link. Later ones come from a script: `new CustomEvent('link', { detail: address })`. */
export const watchLinks = (onLink: (address: string) => void) => {
  onLink(window.location.href);
  window.addEventListener('link', (event) => onLink((event as CustomEvent<string>).detail));
};

/** A page has one window as long as it lives. */
export const useLinkOfWindow = () => {};
