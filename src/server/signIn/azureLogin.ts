import { appConfig } from '~/core/config';
import { askServer } from './askServer';
import type { CustomLoginConfig } from './loginSettings';
import { readCode } from './providerAnswers';
import { type ProviderLogin, showProviderPage } from './providerPage';

const redirectAddress = 'http://localhost:30662';

/** One sign-in at an Azure tenant, whose page gives a code. */
export class AzureInstance implements ProviderLogin<string> {
  readonly #config: CustomLoginConfig;

  constructor(config: CustomLoginConfig) {
    this.#config = config;
  }

  getAuthUrl() {
    const { authority, clientId } = this.#config;
    return (
      `${authority}/oauth2/v2.0/authorize?client_id=${clientId}&response_type=code` +
      `&redirect_uri=${redirectAddress}&scope=user.read%20openid%20profile&response_mode=query`
    );
  }

  readAnswer(url: string) {
    return readCode(url, this.getAuthUrl());
  }
}

/** Gives the access token, or nothing when the user closed the page. */
export const requestAzureLogin = async (config: CustomLoginConfig) => {
  const code = await showProviderPage('login.azure', new AzureInstance(config));
  if (!code) return undefined;

  const { api_server, angular_url } = appConfig();
  const query = new URLSearchParams({
    platform: 'mobile',
    authCode: decodeURIComponent(code), // the page's address holds it encoded
    authCodeRedirect: redirectAddress,
  });
  const { status, text } = await askServer(`${api_server}/ext-auth/getToken?${query}`, {
    headers: { Origin: angular_url },
  });
  if (status !== 200) throw new Error('Error custom login request GET TOKEN');
  return text;
};
