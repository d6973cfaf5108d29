import { icons } from '~/assets/icons';
import { type Picture, pictures } from '~/assets/pictures';

interface Request {
  name?: string;
  isUrl?: boolean;
  isRawUrl?: boolean;
  category?: string;
}

interface Surroundings {
  server_domain?: string;
  isDevelopement: boolean;
}

type Found = { picture: Picture; isPlaceholder?: boolean } | { address: string };

/** Icons of the design system can be asked for too, where the older pictures have no such name. */
const builtIns: Readonly<Record<string, Picture>> = { ...icons, ...pictures };

/** The family's picture for names outside the registry. */
const categories: Readonly<Record<string, string>> = { tabBarNav: 'defaultIcon' };

const isServerPath = (name: string) => name.includes('img/icons') || name.includes('/download/');

/** A built-in picture by its name, else a picture at an address: a complete one, or a path of the mobile server. */
export const findPicture = (
  { name, isUrl, isRawUrl, category }: Request,
  { server_domain = '', isDevelopement }: Surroundings,
): Found | undefined => {
  const isAddress = isUrl || isRawUrl;
  const builtIn = name && Object.hasOwn(builtIns, name) ? builtIns[name] : undefined;
  if (builtIn && !isUrl) return { picture: builtIn };

  const substitute = !isAddress && category ? pictures[categories[category] ?? ''] : undefined;
  if (substitute) return { picture: substitute };
  if (!name) return undefined;

  if (isRawUrl) return { address: name };
  // Shows a missing picture to whoever builds the screen.
  if (isDevelopement && !isAddress && pictures.unicorn && !isServerPath(name)) {
    return { picture: pictures.unicorn, isPlaceholder: true };
  }
  return { address: `${server_domain}${name.startsWith('/') ? '' : '/'}${name}` };
};
