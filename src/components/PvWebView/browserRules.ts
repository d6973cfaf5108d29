const systemSchemes = ['tel:', 'mailto:', 'maps:', 'geo:', 'sms:', 'itms-appss:'];

/** What the phone opens in another application instead of the page. */
export const isSystemLink = (address: string) => systemSchemes.some((scheme) => address.startsWith(scheme));

/** What a web view can't show: a bank's or a store's own address, say. Those of this application end what a page is for. */
export const isForOthers = (address: string) => !/^(https?:|about:|data:|blob:|file:|javascript:|dovra)/i.test(address);

export const isStoreLink = (address: string) => address.startsWith('itms-appss:');

export const isSecure = (address: string) => address.startsWith('https://');

/** The server's name as people know it; nothing where the address has none. */
export const getHost = (address: string) => address.split('://')[1]?.split('/')[0]?.replace('www.', '') ?? '';

const getOrigin = (address: string) => /^[a-z]+:\/\/[^/?#]+/i.exec(address)?.[0].toLowerCase();

/** Whether a message comes from the site that the browser was opened for, and not from one that it led to. */
export const isFromSite = (sender: string, opened: string) => {
  const origin = getOrigin(sender);
  return origin !== undefined && origin === getOrigin(opened);
};
