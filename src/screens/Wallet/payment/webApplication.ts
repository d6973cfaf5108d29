import { appConfig, buildSettings, isLocalDomain } from '~/core/config';
import { DovraPortal } from '~/core/regions';
import { getWebviewScript } from '~/platform/webView';
import { Dovralink } from '~/server/signIn';
import { t } from '~/translations';

const localHost = 'localhost';
/** Under which Android's emulator reaches the machine that it runs on. */
const emulatorHost = '10.0.2.2';

/** The developers' own servers of the web application, by the hosts that builds name; they have no certificates. */
const developmentPages: Partial<Record<string, string>> = {
  [localHost]: `${localHost}:4200`,
  [`${localHost}:3000`]: `${localHost}:4200`,
  [`${localHost}:4200`]: `${localHost}:4200`,
  [`${localHost}:9000`]: `${localHost}:9000`,
  [`${emulatorHost}:9000`]: `${emulatorHost}:9000`,
};

/** Where the client's web application lies, without a slash at the end. */
export const getAngularDomain = () => {
  const { angular_url: address } = appConfig();
  if (buildSettings().build === 'local') return address;
  const host = address.split('://')[1] ?? '';
  const developmentPage = developmentPages[host] ?? (isLocalDomain(host) ? developmentPages[localHost] : undefined);
  return developmentPage ? `http://${developmentPage}` : `https://${host}`;
};

export const getPaymentBaseUrl = () => `${getAngularDomain()}/payment-process/mobile-view?`;

interface Payment {
  condoId: string;
  paymentToken: string;
  currency?: string | null;
}

/** The page on which this payment is made. */
export const getPaymentUrl = ({ condoId, paymentToken, currency }: Payment) => {
  const server = Dovralink.VLXenabled ? DovraPortal.selectedRegion?.domainServer : undefined;
  const parameters = [
    ['condo', condoId],
    ['usertoken', paymentToken],
    ['currency', currency ?? ''],
    ['lang', t('LANG')],
    ...(server ? [['server', server]] : []),
  ];
  return getPaymentBaseUrl() + parameters.map((parameter) => parameter.join('=')).join('&');
};

/** What the payment page posts to its own window reaches the application. */
export const paymentViewScript = getWebviewScript('window.postMessage = window.RNPostMessage;');
