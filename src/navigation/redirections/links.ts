import type { FeatureModules } from '../registry';
import type { LinkAddress, RedirectionConfig } from '../types';
import type { RedirectionRequest } from './request';

/** Links for those who aren't signed in stand without the web path of their module, which is given here. */
const offlineUrls: Record<string, string> = {
  'set-password': 'login',
  'reset-password': 'login',
  'account-validation': 'login',
  'reservation-confirm': 'reservation',
};

export const isOfflineLink = ({ pathname }: LinkAddress) =>
  pathname.split('/').some((segment) => Object.hasOwn(offlineUrls, segment));

const decode = (text: string) => {
  try {
    return decodeURIComponent(text);
  } catch {
    return text; // a stray percent sign
  }
};

/** The path as it is written, and the query. Neither scheme nor host matters. */
const parseAddress = (href: string): LinkAddress => {
  const [, pathname = '', search = ''] = /^(?:[a-z][\w+.-]*:(?:\/\/[^/?#]*)?)?([^?#]*)\??([^#]*)/i.exec(href) ?? [];
  const pairs = search.split('&').map((pair) => {
    const [name = '', ...value] = pair.replaceAll('+', ' ').split('=');
    return [decode(name), decode(value.join('='))];
  });
  return { href, pathname, query: Object.fromEntries(pairs) };
};

interface WebPath {
  module: string;
  config?: RedirectionConfig['webConfig'];
}

/** The modules by the first part of their links. Where two claim the same, the later one has it. */
const getWebPaths = (modules: FeatureModules) => {
  const webPaths = new Map<string, WebPath>();
  for (const { module, redirectionConfig } of Object.values(modules)) {
    for (const path of [redirectionConfig?.webPath ?? []].flat()) {
      webPaths.set(path, { module, config: redirectionConfig?.webConfig });
    }
  }
  return webPaths;
};

const withWebPath = (segments: string[]) => {
  const place = segments.findIndex((segment) => Object.hasOwn(offlineUrls, segment));
  const webPath = offlineUrls[segments[place] ?? ''];
  return webPath && segments[place - 1] !== webPath ? segments.toSpliced(place, 0, webPath) : segments;
};

/** Where a web path stands in the link: as whole segments if it can be, else as letters anywhere in it. */
const findWebPath = (webPaths: Map<string, WebPath>, segments: string[]) => {
  const path = `/${segments.join('/')}`;
  const places = [...webPaths].map(([webPath, target]) => ({
    target,
    webPath,
    place: `${path}/`.indexOf(`/${webPath}/`),
  }));
  const [whole] = places.filter(({ place }) => place >= 0).sort((a, b) => a.place - b.place);
  if (whole) return { ...whole.target, rest: path.slice(whole.place + whole.webPath.length + 1) };
  const loose = places.find(({ webPath }) => path.includes(webPath));
  return loose && { ...loose.target, rest: path.replace(`/${loose.webPath}`, '') };
};

const findEntry = (config: WebPath['config'] = {}, rest: string) => {
  const [subPath] = Object.keys(config)
    .filter((candidate) => rest.startsWith(candidate))
    .sort((a, b) => b.length - a.length);
  return { subPath: subPath ?? '/', entry: config[subPath ?? '/'] };
};

/** "/:postId" names the next segments, "?id=postId" the query's parameters. */
const readValues = (template: string, rest: string, query: LinkAddress['query']) => {
  const segments = rest.split('/').filter(Boolean).map(decode);
  const values = template.startsWith('?')
    ? template
        .slice(1)
        .split('&')
        .map((pair) => pair.split('='))
        .map(([parameter = '', name = '']) => [name, query[parameter]])
    : template
        .split('/')
        .filter(Boolean)
        .map((name, place) => [name.slice(1), segments[place]]);
  return Object.fromEntries(values.filter(([, value]) => value));
};

/** What a link asks for; nothing when no module knows it. */
export const parseLink = (href: string, modules: FeatureModules): RedirectionRequest | undefined => {
  const url = parseAddress(href);
  const found = findWebPath(getWebPaths(modules), withWebPath(url.pathname.split('/').filter(Boolean)));
  if (!found) return;
  const { subPath, entry } = findEntry(found.config, found.rest);
  const values = entry?.query ? readValues(entry.query, found.rest.slice(subPath.length), url.query) : {};
  const condoId = url.query.condo || url.query.condoId;
  // A link to one thing that doesn't say which leads to all of them.
  const isVague = entry?.query && !entry.tellsWhatIsMissing && Object.keys(values).length === 0;
  return {
    type: 'deeplink',
    key: found.module,
    extraKey: isVague ? undefined : entry?.screen,
    condoId,
    url,
    data: condoId ? { ...values, condoId } : values,
  };
};
