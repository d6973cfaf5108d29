import { sha256 } from '@noble/hashes/sha2.js';
import { utf8ToBytes } from '@noble/hashes/utils.js';

interface SaltoServers {
  apiBaseUrl: string;
  /** Where people sign in. */
  apiBaseUrlAuth: string;
}

interface Authorised {
  accessToken: string;
}

interface MobileKeyAnswer {
  mkey: { expiry_date: string };
}

interface SaltoDevice {
  id: string;
  device_uid: string;
}

const toForm = (fields: Record<string, string>) =>
  Object.entries(fields)
    .map((field) => field.map(encodeURIComponent).join('='))
    .join('&');

const readAnswer = async <Answer>(response: Response): Promise<Answer> => {
  const body = await response.json();
  if (response.ok) return body;
  throw new Error(body?.ErrorCode ? body.Message : 'Something went wrong.');
};

/** The servers of Salto KS: one signs people in, the other makes their phones keys. */
export class SaltoAPIService {
  readonly #servers: SaltoServers;

  constructor(servers: SaltoServers) {
    this.#servers = servers;
  }

  getSaltoAuthenticationUrl(params: Record<string, string>) {
    return `${this.#servers.apiBaseUrlAuth}/connect/authorize?${new URLSearchParams(params)}`;
  }

  /** What is told of the verifier before the code comes (RFC 7636, "S256"). */
  generateCodeChallenge(verifier: string) {
    const digest = btoa(String.fromCharCode(...sha256(utf8ToBytes(verifier))));
    return digest.replaceAll('+', '-').replaceAll('/', '_').replaceAll('=', '');
  }

  async getAccessToken(proof: { code: string; codeVerifier: string; redirectUrl: string; clientId: string }) {
    const response = await fetch(`${this.#servers.apiBaseUrlAuth}/connect/token`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded;charset=UTF-8' },
      body: toForm({
        grant_type: 'authorization_code',
        code: proof.code,
        code_verifier: proof.codeVerifier,
        redirect_uri: proof.redirectUrl,
        client_id: proof.clientId,
        client_secret: '',
      }),
    });
    return (await readAnswer<{ access_token: string }>(response)).access_token;
  }

  async getUserDevices({ accessToken }: Authorised) {
    return (await this.#ask<{ items: SaltoDevice[] }>(accessToken, 'GET', '')).items;
  }

  async registerUserDevice(device: Authorised & { deviceName: string; deviceUid: string; publicKey: string }) {
    const { id, mkey } = await this.#ask<SaltoDevice & MobileKeyAnswer>(device.accessToken, 'POST', '', {
      device_name: device.deviceName,
      device_uid: device.deviceUid,
      public_key: device.publicKey,
    });
    return { id, expiryDate: mkey.expiry_date };
  }

  /** Gives the new expiry date. */
  async replaceUserCert({ accessToken, id, publicKey }: Authorised & { id: string; publicKey: string }) {
    const path = `/${encodeURIComponent(id)}/certificate`;
    const { mkey } = await this.#ask<MobileKeyAnswer>(accessToken, 'PUT', path, { public_key: publicKey });
    return mkey.expiry_date;
  }

  async getMKeyWithId({ accessToken, id }: Authorised & { id: string }) {
    const path = `/${encodeURIComponent(id)}/mkey`;
    return (await this.#ask<{ mkey_data: string }>(accessToken, 'GET', path)).mkey_data;
  }

  async #ask<Answer>(accessToken: string, method: string, path: string, body?: object) {
    const response = await fetch(`${this.#servers.apiBaseUrl}/me/devices${path}`, {
      method,
      headers: {
        Accept: 'application/json',
        'Content-Type': 'application/json',
        Authorization: `Bearer ${accessToken}`,
      },
      body: body && JSON.stringify(body),
    });
    return readAnswer<Answer>(response);
  }
}
