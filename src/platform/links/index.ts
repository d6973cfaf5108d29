import { Linking } from 'react-native';

/** Gives the link that the application was opened with, if any, and every later one. */
export const watchLinks = (onLink: (address: string) => void) => {
  Linking.getInitialURL().then(
    (address) => address && onLink(address),
    () => undefined, // opened without a link
  );
  Linking.addEventListener('url', ({ url }) => onLink(url));
};
