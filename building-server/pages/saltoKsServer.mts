/*
 * Plays the sign-in server and the device interface for phone keys. A sound request leads to a
 * form, the form to a stored code, and giveToken trades that code for a sealed token that holds
 * the user's id. Calls from phones then pass through forUser, which opens the token, and those
 * about a single device also through forDevice, which checks its owner. Codes and devices are rows
 * of the building, while the token itself is not stored.
 */
import { createHash } from 'node:crypto';
import type { Building } from '../building/building.mts';
import { planExpiry, type SaltoKsDevice, saltoKsCodes, saltoKsDevices } from '../building/doors/saltoKs.mts';
import { newId } from '../building/ids.mts';
import { findByAddress } from '../building/people.mts';
import { seal, unseal } from '../building/seals.mts';
import { readForm } from '../http/answer.mts';
import type { Route } from '../http/routes.mts';
import { escapeHtml, pageOf, seeOther } from './html.mts';

export const saltoKsClientId = 'brightlane';

const refuse = (status: number, code: string, message: string) =>
  Response.json({ ErrorCode: code, Message: message }, { status });

// The sign-in

const draw = (problem = '', address = '') =>
  pageOf(
    'Sign in to Salto KS',
    `<form method="post">
      ${problem && `<p role="alert">${problem}`}
      <p><label>Email <input name="address" type="email" value="${escapeHtml(address)}" required autofocus></label>
      <p><button name="answer" value="yes">Sign in</button>
      <button name="answer" value="no" formnovalidate>Cancel</button>
    </form>`,
  );

/**
 * Both the GET and the POST of the sign-in run this, since the form posts to its own address and
 * the query comes along again. Only the code flow with an S256 challenge passes; anything else
 * gives undefined.
 */
const readRequest = ({ searchParams }: URL) => {
  const query = Object.fromEntries(searchParams);
  const { redirect_uri: returnAddress = '', code_challenge: challenge = '', state = '', scope = '' } = query;
  const isSound =
    query.client_id === saltoKsClientId &&
    query.response_type === 'code' &&
    query.code_challenge_method === 'S256' &&
    challenge &&
    /^https?:/.test(returnAddress);
  return isSound ? { returnAddress, challenge, state, scope } : undefined;
};

/**
 * Parameters already in the return address stay, unless one has the same name: x=1 with a code
 * added becomes x=1&code=…
 */
const sendBack = (address: string, values: Record<string, string>) => {
  const url = new URL(address);
  for (const [name, value] of Object.entries(values)) url.searchParams.set(name, value);
  return seeOther(url.href);
};

const signIn: Route = async (building, { url, request }) => {
  const asked = readRequest(url);
  if (!asked) return refuse(400, 'invalid_request', 'This is no request to sign in');
  const { returnAddress, challenge, state, scope } = asked;
  const { address, answer } = await readForm(request);
  // This comes before the address is looked at, because Cancel skips the browser's validation and
  // may send an empty one. The state goes back here too, so that the application can match the
  // answer to its request.
  if (answer !== 'yes') return sendBack(returnAddress, { error: 'access_denied', state });
  const user = findByAddress(building, String(address));
  if (!user) return draw('Nobody has this address.', String(address));
  // Challenge and return address are kept with the code, since giveToken must compare both with
  // what the application shows later.
  const { _id: code } = building.put(saltoKsCodes, { _id: newId(), userId: user._id, challenge, returnAddress });
  return sendBack(returnAddress, { code, scope, state, iss: `${url.origin}/salto-ks/sign-in` });
};

/** A code is gone once somebody has shown it, whether they could prove that it is theirs or not. */
const giveToken: Route = async (building, { request }) => {
  const form = await readForm(request);
  const code = building.get(saltoKsCodes, String(form.code));
  if (code) building.remove(saltoKsCodes, code._id);
  // The application sent this hash at the start and shows the verifier only now. The 32 bytes of
  // SHA-256 become 43 characters of base64url without padding, and must equal the stored challenge
  // exactly.
  const challenge = createHash('sha256').update(String(form.code_verifier)).digest('base64url');
  // For an unknown code the comparison with the challenge is already false, so code.returnAddress
  // is never read on undefined.
  const isProven =
    form.grant_type === 'authorization_code' &&
    form.client_id === saltoKsClientId &&
    code?.challenge === challenge &&
    code.returnAddress === form.redirect_uri;
  if (!isProven) return refuse(400, 'invalid_grant', 'This code opens nothing');
  return Response.json({ access_token: seal({ saltoKsUser: code.userId }), token_type: 'Bearer', expires_in: 3600 });
};

// The phones

type Answer = (building: Building, userId: string, visit: Parameters<Route>[1]) => Response | Promise<Response>;

/**
 * Turns an answer that needs a user into a route. A missing header becomes an empty token, and a
 * seal without a text under saltoKsUser, such as the mkey_data made below, ends in 401.
 */
const forUser =
  (answer: Answer): Route =>
  (building, visit) => {
    const token = visit.request.headers.get('authorization')?.replace('Bearer ', '') ?? '';
    const userId = unseal(token)?.saltoKsUser;
    return typeof userId === 'string' ? answer(building, userId, visit) : refuse(401, 'unauthorized', 'Not signed in');
  };

const forDevice = (
  answer: (building: Building, device: SaltoKsDevice, request: Request) => Response | Promise<Response>,
) =>
  forUser((building, userId, { path, request }) => {
    const device = building.get(saltoKsDevices, path.id);
    // An unknown device and somebody else's get the same 404, so the answer does not tell which
    // ids exist.
    if (device?.userId !== userId) return refuse(404, 'device_not_found', 'You have no such device');
    return answer(building, device, request);
  });

/**
 * The form in which phones see a device: the user's id and the public key stay out, and the expiry
 * becomes ISO text.
 */
const describe = ({ _id, uid, name, expiresAt }: SaltoKsDevice) => ({
  id: _id,
  device_uid: uid,
  device_name: name,
  mkey: { expiry_date: expiresAt.toISOString() },
});

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';

/** Signs people in, and makes their phones keys of the locks that they may open. */
export const saltoKsServerRoutes: Record<string, Route> = {
  'GET /salto-ks/sign-in/connect/authorize': (_building, { url }) =>
    readRequest(url) ? draw() : refuse(400, 'invalid_request', 'This is no request to sign in'),
  'POST /salto-ks/sign-in/connect/authorize': signIn,
  'POST /salto-ks/sign-in/connect/token': giveToken,
  'GET /salto-ks/api/me/devices': forUser((building, userId) =>
    Response.json({
      items: building
        .list(saltoKsDevices)
        .filter((device) => device.userId === userId)
        .map(describe),
    }),
  ),
  'POST /salto-ks/api/me/devices': forUser(async (building, userId, { request }) => {
    const { device_name: name, device_uid: uid, public_key: publicKey } = await request.json();
    if (![name, uid, publicKey].every(isText))
      return refuse(400, 'invalid_device', 'Something of the device is missing');
    // A uid has to be unique for one user only; another user may register the same phone.
    const isKnown = building.find(saltoKsDevices, (device) => device.userId === userId && device.uid === uid);
    if (isKnown) return refuse(409, 'device_exists', 'This device is known already');
    const device = { _id: newId(), userId, name, uid, publicKey, expiresAt: planExpiry(userId) };
    return Response.json(describe(building.put(saltoKsDevices, device)), { status: 201 });
  }),
  'PUT /salto-ks/api/me/devices/:id/certificate': forDevice(async (building, device, request) => {
    const { public_key: publicKey } = await request.json();
    if (!isText(publicKey)) return refuse(400, 'invalid_key', 'The key is missing');
    // The old device is spread first, so its id, owner, uid and name stay while the new key and
    // expiry replace the old ones.
    return Response.json(
      describe(building.put(saltoKsDevices, { ...device, publicKey, expiresAt: planExpiry(device.userId) })),
    );
  }),
  'GET /salto-ks/api/me/devices/:id/mkey': forDevice((_building, { _id, publicKey }) =>
    Response.json({ mkey_data: seal({ saltoKsDevice: _id, publicKey }) }),
  ),
};
