import { CondoColors } from '~/core/buildings';
import { appConfig, buildSettings } from '~/core/config';
import type { ServerList } from '~/core/regions';
import { readJson } from '~/core/storage';
import { authorize, type Tokens } from '~/platform/authSession';
import { deviceStorage } from '~/platform/storage';
import { t } from '~/translations';
import { askServer } from './askServer';
import { callbackAddress } from './callbackAddress';
import type { CustomLoginConfig } from './loginSettings';

/** What the product's own single sign-on gave, with the user's regions. It holds credentials. */
export interface VlxLoginState extends Tokens {
  serverList?: ServerList;
}

const storageKey = 'VLX_LOGIN_STATE';

/** The single sign-on of the signed-in user, in memory and on the device. */
class SingleSignOn {
  state: VlxLoginState | undefined;

  async load() {
    this.state = await readJson<VlxLoginState>(storageKey);
  }

  async isStored() {
    return (await deviceStorage.getItem(storageKey)) !== null;
  }

  /** In a browser, somebody may have signed in since on another page. */
  async isStillStored() {
    const stored = await readJson<VlxLoginState>(storageKey);
    return stored !== undefined && stored.accessToken === this.state?.accessToken;
  }

  /** Where the device can't keep it, the user signs in anew at the next start. */
  async hold(state: VlxLoginState) {
    this.state = state;
    await deviceStorage
      .setItem(storageKey, JSON.stringify(state))
      .catch((error) => console.warn('The single sign-on was not kept', error));
  }

  async forget() {
    this.state = undefined;
    await deviceStorage.removeItem(storageKey);
  }
}

export const singleSignOn = new SingleSignOn();

/** A hint at the provider leads straight to it; one at the user has the page ask for that user's login again. */
const hintsFor = (loginHint: string, idpHint: string): Record<string, string> => {
  if (idpHint) return { kc_idp_hint: idpHint };
  return loginHint ? { login_hint: loginHint, prompt: 'login' } : {};
};

/** The client's label in the product's domain. */
export const clientDomain = () =>
  buildSettings().webHost.replace(`.${buildSettings().domain}`, '').replace('.localhost', '').replace('mobile.', '');

/** Gives nothing when the user closed the page, and "forgotPassword" when that was what the user chose there. */
export const requestKeycloakLogin = async (
  config: CustomLoginConfig,
  loginHint: string,
  idpHint: string,
): Promise<Tokens | 'forgotPassword' | undefined> => {
  try {
    const { tokens, refusal } = await authorize({
      issuer: config.authority ?? '',
      clientId: config.clientId ?? '',
      redirectAddress: callbackAddress(),
      scopes: ['openid'],
      isPrivate: true,
      parameters: {
        ui_locales: t('LANG_SHORT'),
        from: 'mobile',
        server: appConfig()
          .server_domain.replace('mobile.', 'meteor.')
          .replace(/^\w+:\/\//, ''),
        domain: clientDomain(),
        customColor: CondoColors.get().primary.replace('#', ''),
        forgotPasswordCallback: callbackAddress(),
        ...hintsFor(loginHint, idpHint),
      },
    });
    if (refusal?.includes('forgotPassword')) return 'forgotPassword';
    return tokens?.idToken ? tokens : undefined;
  } catch (error) {
    console.warn('The single sign-on failed', error);
    return undefined;
  }
};

export const logoutKeycloak = async (config: CustomLoginConfig, state: VlxLoginState) => {
  try {
    await fetch(`${config.vlxUrl}/user/logout`, {
      method: 'POST',
      headers: {
        'Content-Type': 'application/x-www-form-urlencoded',
        Authorization: `Bearer ${state.accessToken}`,
      },
      body: new URLSearchParams({
        clientId: config.clientId ?? '',
        refreshToken: state.refreshToken ?? '',
      }).toString(),
    });
  } catch (error) {
    console.warn('The single sign-on was not told of the logout', error);
  }
};

/** The regions in which the user has an account. */
export const fetchServerList = async (
  config: CustomLoginConfig,
  { accessToken }: VlxLoginState,
): Promise<ServerList | undefined> => {
  if (!config.vlxUrl) return undefined;
  try {
    const { status, text } = await askServer(`${config.vlxUrl}/server-config/user`, {
      headers: { 'Content-Type': 'application/json', Authorization: `Bearer ${accessToken}` },
    });
    return status === 200 ? JSON.parse(text).data : undefined;
  } catch (error) {
    console.warn("The user's regions are out of reach", error);
    return undefined;
  }
};
