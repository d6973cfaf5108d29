import { appConfig, BuildInfo } from '~/core/config';
import { showModal } from '~/navigation/operations';
import { closeSignInPage, openSignInPage } from '~/platform/authSession';
import type { CustomLoginConfig } from './loginSettings';

/** Who the identity provider says that the user is. */
export interface SamlIdentity {
  userExternalId: string;
  condoId: string;
}

/** One sign-in at a SAML provider: the page to show, and the identity that its way back carries. */
export class SamlInstance {
  readonly loginConfig: CustomLoginConfig;
  #token: SamlIdentity | undefined;

  constructor(loginConfig: CustomLoginConfig) {
    this.loginConfig = loginConfig;
  }

  getAuthUrl() {
    return this.loginConfig.authority ?? '';
  }

  setToken(token: SamlIdentity) {
    this.#token = token;
  }

  getToken() {
    return this.#token;
  }
}

const lateLinkTime = 800;

/** The provider's page in the system's browser. */
class SamlBrowserLogin {
  #waiting: SamlInstance | undefined;

  async login(instance: SamlInstance) {
    const returnAddress = this.#returnAddress();
    const address = `${instance.getAuthUrl()}&redirect_uri=${encodeURIComponent(returnAddress)}`;
    this.#waiting = instance;
    try {
      const returned = await openSignInPage(address, returnAddress);
      if (returned) this.onLoginCallback(returned);
      // Where the way back is a link to the application, it may arrive after the page has gone.
      else await new Promise((resolve) => setTimeout(resolve, lateLinkTime));
      return instance.getToken();
    } finally {
      this.#waiting = undefined;
    }
  }

  /** Takes a link for the answer only while a login waits for one, and only from where it was sent; says if it did. */
  onLoginCallback(url: string) {
    if (!this.#waiting || !url.startsWith(this.#returnAddress())) return false;
    const query = new URL(url).searchParams;
    const userExternalId = query.get('userExternalId');
    const condoId = query.get('condoId');
    if (userExternalId && condoId) this.#waiting.setToken({ userExternalId, condoId });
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

const showProviderPage = (instance: SamlInstance) =>
  new Promise<SamlIdentity | undefined>((resolve) => {
    void showModal({
      screen: 'login.sso',
      passProps: { instance, onDone: resolve, oncancel: () => resolve(undefined) },
    });
  });

/** Gives nothing when the user closed the page. */
export const requestSAMLLogin = (config: CustomLoginConfig) => {
  const instance = new SamlInstance(config);
  return needsBrowser() ? SamlLogin.login(instance) : showProviderPage(instance);
};
