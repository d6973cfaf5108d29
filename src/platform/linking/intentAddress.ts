const prefix = /^intent:/i;

const decodePage = (page: string) => {
  try {
    return decodeURIComponent(page);
  } catch {
    return '';
  }
};

/**
 * What can be opened for an address, best first. By `intent:` a page leads to another application in a way that only
 * Android's browsers know: `intent://pay?id=1#Intent;scheme=mybank;package=my.bank;S.browser_fallback_url=https%3A...;end`.
 */
export const getOpenable = (address: string) => {
  if (!prefix.test(address)) return [address];
  const [target = '', settings = ''] = address.replace(prefix, '').split('#Intent;');
  const read = (name: string) => new RegExp(`(?:^|;)${name}=([^;]+)`).exec(settings)?.[1] ?? '';
  const [scheme, application] = [read('scheme'), read('package')];
  const page = decodePage(read('S\\.browser_fallback_url'));
  const ways = [];
  if (scheme) ways.push(`${scheme}:${target}`);
  if (/^https?:/i.test(page)) ways.push(page);
  if (application) ways.push(`market://details?id=${application}`);
  return ways;
};
