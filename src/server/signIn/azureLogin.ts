import { appConfig } from '~/core/config';
import { showActionModal } from '~/navigation/operations';
import type { CustomLoginConfig } from './loginSettings';

/** One sign-in at an Azure tenant: the page to show, and the code that it gives. */
export class AzureInstance {
  readonly redirect_uri = 'http://localhost:30662';
  #token: string | undefined;
  readonly #config: CustomLoginConfig;

  constructor(config: CustomLoginConfig) {
    this.#config = config;
  }

  getAuthUrl() {
    const { authority, clientId } = this.#config;
    return (
      `${authority}/oauth2/v2.0/authorize?client_id=${clientId}&response_type=code` +
      `&redirect_uri=${this.redirect_uri}&scope=user.read%20openid%20profile&response_mode=query`
    );
  }

  setToken(code: string) {
    this.#token = code;
  }

  getToken() {
    return this.#token;
  }
}

/** Gives the access token, or nothing when the user closed the page. */
export const requestAzureLogin = async (config: CustomLoginConfig) => {
  const azureInstance = new AzureInstance(config);
  const page = showActionModal<string | undefined>({ screen: 'login.azure', passProps: { azureInstance } });
  const code = await page.result;
  page.close();
  if (!code) return undefined;

  const { api_server, angular_url } = appConfig();
  const query = new URLSearchParams({
    platform: 'mobile',
    authCode: decodeURIComponent(code), // the page's address holds it encoded
    authCodeRedirect: azureInstance.redirect_uri,
  });
  const answer = await fetch(`${api_server}/ext-auth/getToken?${query}`, { headers: { Origin: angular_url } });
  if (answer.status !== 200) throw new Error('Error custom login request GET TOKEN');
  return answer.text();
};
