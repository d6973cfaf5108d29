import { appConfig, BuildInfo, buildSettings } from '~/core/config';
import { wait } from '~/core/values';
import { closeSignInPage, openSignInPage } from '~/platform/authSession';
import type { CustomLoginConfig } from './loginSettings';
import { readIdentity, type SamlIdentity } from './providerAnswers';
import { type ProviderLogin, showProviderPage } from './providerPage';

/** One sign-in at a SAML provider, whose way back carries the user's identity. */
class SamlInstance implements ProviderLogin<SamlIdentity> {
  readonly #config: CustomLoginConfig;

  constructor(config: CustomLoginConfig) {
    this.#config = config;
  }

  getAuthUrl() {
    return this.#config.authority ?? '';
  }

  readAnswer(url: string) {
    return readIdentity(url, this.getAuthUrl(), buildSettings().build === 'local');
  }
}

const lateLinkTime = 800;

/** The provider's page in the system's browser. */
class SamlBrowserLogin {
  #isWaiting = false;
  #identity: SamlIdentity | undefined;

  async login(config: CustomLoginConfig) {
    const returnAddress = this.#returnAddress();
    const address = `${config.authority}&redirect_uri=${encodeURIComponent(returnAddress)}`;
    this.#identity = undefined;
    this.#isWaiting = true;
    try {
      const returned = await openSignInPage(address, returnAddress);
      if (returned) this.onLoginCallback(returned);
      // Where the way back is a link to the application, it may arrive after the page has gone.
      else await wait(lateLinkTime);
      return this.#identity;
    } finally {
      this.#isWaiting = false;
    }
  }

  /** Takes a link for the answer only while a login waits for one, and only from where it was sent; says if it did. */
  onLoginCallback(url: string) {
    if (!this.#isWaiting || !url.startsWith(this.#returnAddress())) return false;
    const query = new URL(url).searchParams;
    const userExternalId = query.get('userExternalId');
    const condoId = query.get('condoId');
    if (userExternalId && condoId) this.#identity = { userExternalId, condoId };
    closeSignInPage();
    return true;
  }

  #returnAddress() {
    return `${appConfig().angular_url}/`;
  }
}

export const SamlLogin = new SamlBrowserLogin();

/** Clients whose provider refuses to be shown inside an application. */
const needsBrowser = () => BuildInfo.NAME === 'Orvanta Smart' || appConfig().angular_url.includes('quenby');

/** Gives nothing when the user closed the page. */
export const requestSAMLLogin = (config: CustomLoginConfig) =>
  needsBrowser() ? SamlLogin.login(config) : showProviderPage('login.sso', new SamlInstance(config));
