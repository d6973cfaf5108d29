import { device, getDeviceId } from '~/platform/device';
import { getKitCalls } from '~/platform/kits';
import { findSaltoKs } from '~/platform/kits/saltoKs';
import { deviceStorage } from '~/platform/storage';
import type { SaltoAPIService } from './SaltoAPIService';

const SaltoMKey = (userId: string) => `SaltoMKey-${userId}`;
const SaltoDeviceId = (userId: string) => `SaltoDeviceId-${userId}`;
const SaltoExpiryDate = (userId: string) => `SaltoExpiryDate-${userId}`;

/** A key is renewed so long before it ends. */
const renewalMargin = 30 * 86_400_000;

const getUid = async () => {
  const uid = await getDeviceId();
  if (!uid) throw new Error('This phone has no id'); // an iPhone that nobody has unlocked since it started
  return uid;
};

const findCalls = () => getKitCalls(findSaltoKs);

interface SignIn {
  code: string;
  codeVerifier: string;
  redirectUrl: string;
  clientId: string;
  publicAPIKey: string;
}

/** The phone as its user's key. Each user of a phone has a key of their own. */
export class SaltoHelperService {
  readonly #api: SaltoAPIService;
  readonly #userId: string;

  constructor(apiService: SaltoAPIService, userId: string) {
    this.#api = apiService;
    this.#userId = userId;
  }

  getAuthUrl(request: { clientId: string; callbackUrl: string; codeVerifier: string; state: string }) {
    return this.#api.getSaltoAuthenticationUrl({
      client_id: request.clientId,
      redirect_uri: request.callbackUrl,
      code_challenge_method: 'S256',
      code_challenge: this.#api.generateCodeChallenge(request.codeVerifier),
      response_type: 'code',
      scope: 'user_api.full_access offline_access',
      state: request.state,
    });
  }

  /** Makes the phone a key by the code of a sign-in. Until all of it has succeeded, a former key stays. */
  async tryAuthenticate({ publicAPIKey, ...proof }: SignIn) {
    const accessToken = await this.#api.getAccessToken(proof);
    const deviceUid = await getUid();
    const devices = await this.#api.getUserDevices({ accessToken });
    const registered = devices.find(({ device_uid }) => device_uid === deviceUid);
    const publicKey = await (await findCalls()).getPublicKey(await this.#getInstallationId(), publicAPIKey);
    const { id, expiryDate } = registered
      ? {
          id: registered.id,
          expiryDate: await this.#api.replaceUserCert({ accessToken, id: registered.id, publicKey }),
        }
      : await this.#api.registerUserDevice({ accessToken, deviceName: device.name, deviceUid, publicKey });
    const key = await this.#api.getMKeyWithId({ accessToken, id });
    await deviceStorage.setItem(SaltoMKey(this.#userId), key);
    await deviceStorage.setItem(SaltoDeviceId(this.#userId), String(id));
    await deviceStorage.setItem(SaltoExpiryDate(this.#userId), expiryDate);
  }

  /** Fails when the user has to sign in. */
  async checkAuthState() {
    if (!(await this.tryHasAuthenticated()) || (await this.tryHasMkeyExpired())) throw new Error('user needs auth');
  }

  async tryHasAuthenticated() {
    return Boolean(await this.#readKey());
  }

  /** Of the stored key, unless a date is given. One that can't be read has passed. */
  async tryHasMkeyExpired(expiryDate?: string) {
    const date = expiryDate ?? (await deviceStorage.getItem(SaltoExpiryDate(this.#userId)));
    if (!date) throw new Error('No expiryDate has been stored on the device.');
    if (!expiryDate && !(await this.#readKey())) throw new Error('No key has been stored on the device.');
    return !(Date.now() < Date.parse(date) - renewalMargin);
  }

  /** Has the kit look for a lock. How that ends, it tells by its events. */
  async tryUnlockDoor(apiPublicKey: string) {
    const key = await this.#readKey();
    const installationId = await this.#getInstallationId();
    (await findCalls()).sendDigitalKey(installationId, apiPublicKey, key);
  }

  async reset() {
    for (const nameOf of [SaltoDeviceId, SaltoMKey, SaltoExpiryDate]) {
      await deviceStorage.removeItem(nameOf(this.#userId));
    }
  }

  #readKey() {
    return deviceStorage.getItem(SaltoMKey(this.#userId));
  }

  async #getInstallationId() {
    return `${this.#userId}-${await getUid()}`;
  }
}
