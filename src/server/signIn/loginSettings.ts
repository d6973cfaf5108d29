import { Subject } from 'rxjs';
import { appConfig, buildSettings, isLocalDomain } from '~/core/config';
import { startSinglePageApp } from '~/navigation/operations';
import { fetchInTime } from '~/platform/http/fetchInTime';
import { isRefusal } from '~/server/failures';

interface IdentityProvider {
  name: string;
  alias: string;
}

/** How a client company signs its users in; without a type they have a password. */
export interface CustomLoginConfig {
  type?: 'vlx' | 'okta' | 'azure' | 'azure.v2' | 'saml';
  /** The custom login doesn't replace the password. */
  doubleAuthSystem?: boolean;
  /** A second way in, for another tenant. */
  secondary?: CustomLoginConfig;
  clientId?: string;
  authority?: string;
  baseUrl?: string;
  vlxUrl?: string;
  forceSso?: boolean;
  idps?: IdentityProvider[];
  showSignup?: boolean;
}

/** A server that has nothing to say of its users' ways in may answer null. */
const readConfig = (text: string): CustomLoginConfig => JSON.parse(text) ?? {};

/** The way of signing in that is in force, and the login root that follows from it. */
class LoginSettings {
  defaultLoginConfig: CustomLoginConfig = {};
  customLoginConfig: CustomLoginConfig = {};
  hasDoubleAuth = false;
  /** Whether the API server has said how users sign in; until then a stored single sign-on can't be judged. */
  isKnown = false;
  /** Emits each time the servers have been asked how users sign in. */
  readonly answers = new Subject<void>();
  #server: string | undefined;

  get hasCustomLogin() {
    return Boolean(this.customLoginConfig.type);
  }
  get hasSecondaryLogin() {
    return Boolean(this.defaultLoginConfig.secondary?.type);
  }
  get VLXenabled() {
    return this.customLoginConfig.type === 'vlx';
  }

  /** The custom login replaces the home page, which offers the password. */
  get isOnlyWayIn() {
    return (this.hasCustomLogin || this.hasSecondaryLogin) && !this.hasDoubleAuth;
  }

  setSecondary(useSecondary: boolean) {
    this.customLoginConfig = (useSecondary ? this.defaultLoginConfig.secondary : this.defaultLoginConfig) ?? {};
    this.hasDoubleAuth = this.customLoginConfig.doubleAuthSystem ?? true;
  }

  /** Asks how users sign in; gives false when the server has yet to say so. */
  async load() {
    const isDecided = await this.fetchAPIConfig();
    if (!this.hasCustomLogin) await this.fetchS3Config();
    this.answers.next();
    return isDecided;
  }

  async fetchAPIConfig() {
    const { api_server, angular_url } = appConfig();
    // Asked again, it is still the build's own server that knows: by then the user may be in another region.
    this.#server ??= api_server;
    const query = new URLSearchParams({ platform: 'mobile' });
    if (isLocalDomain(angular_url)) query.set('token', buildSettings().developmentToken);
    let status = 0;
    try {
      const answer = await fetchInTime(`${this.#server}/ext-auth?${query}`, { headers: { Origin: angular_url } });
      ({ status } = answer);
      const config = readConfig(answer.text);
      if (status !== 200 && !config.secondary) return isRefusal({ status });
      this.isKnown = true;
      this.defaultLoginConfig = config;
      this.#use(config);
      return true;
    } catch (error) {
      console.warn('The sign-in configuration is out of reach', error);
      return isRefusal({ status });
    }
  }

  /** The configuration file that the build names, if any. */
  async fetchS3Config() {
    const { customLoginConfig, angular_url } = appConfig();
    if (!customLoginConfig) return;
    try {
      const query = new URLSearchParams({ companyDomain: angular_url });
      const { status, text } = await fetchInTime(`${customLoginConfig}?${query}`);
      if (status === 200) this.#use(readConfig(text));
    } catch (error) {
      console.warn('The sign-in configuration file is out of reach', error);
    }
  }

  async loginRedirection(props?: Record<string, unknown>) {
    if (this.isOnlyWayIn) await startSinglePageApp('login.login');
    else await startSinglePageApp('login.home', props);
  }

  #use(config: CustomLoginConfig) {
    this.customLoginConfig = config;
    this.hasDoubleAuth = config.doubleAuthSystem ?? false;
  }
}

export const loginSettings = new LoginSettings();
