import { appConfig } from '~/core/config';
import { SyncStorage } from '~/core/storage';
import { digestPassword } from '~/server/meteor/accounts/digest';
import { askServer } from './askServer';

interface Tokens {
  access_token: string;
  refresh_token: string;
}

const storageKey = 'nestServer:token';

/** The second backend that some clients have: their users sign in there as well, with the same password. */
class NestServerLogin {
  get enabled() {
    return Boolean(appConfig().nest_domain);
  }

  get token() {
    return this.enabled ? SyncStorage.get<Tokens>(storageKey)?.access_token : undefined;
  }

  /** Says whether this sign-in succeeded; nothing where there is no second backend. */
  async loginWithPassword(email: string, password: string) {
    await this.logout(); // the former user's token must not speak for this one
    if (!this.enabled) return undefined;
    try {
      const { text } = await askServer(`${appConfig().nest_domain}/auth/jwt/login`, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify({ email, password: digestPassword(password).digest }),
      });
      const tokens: Partial<Tokens> = JSON.parse(text);
      if (!tokens.access_token || !tokens.refresh_token) return false;
      await SyncStorage.set(storageKey, tokens);
      return true;
    } catch (error) {
      console.warn('The second backend is out of reach', error);
      return false;
    }
  }

  async logout() {
    if (SyncStorage.get(storageKey)) await SyncStorage.remove(storageKey);
  }
}

export const NestServer = new NestServerLogin();
