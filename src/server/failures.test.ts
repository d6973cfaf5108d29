/*
 * Checks how failures of both servers' clients, and bare `fetch` responses, are sorted into
 * refused, fault and lost, and which of them leave open whether the request was carried out.
 */
import { CombinedGraphQLErrors, ServerError } from '@apollo/client';
import { getFailureKind, mayBeDone } from './failures';
import { MeteorError } from './meteor/connection/Calls';

const graphQL = (message: string, code?: string) =>
  new CombinedGraphQLErrors({ errors: [{ message, extensions: { code } }] });
const http = (status: number) => new ServerError('', { response: new Response(null, { status }), bodyText: '' });
const realtime = (error: string | number, reason?: string) => new MeteorError({ error, reason });

// A realtime 500 is a fault when it has no reason or a generic one, but a refusal with a reason of
// its own. 602 lies beyond HTTP's 599, and a textual code becomes NaN, so both are refusals.
test.each([
  ['fault', realtime(500, 'Internal server error')],
  ['fault', realtime(500)],
  ['fault', realtime('too-many-requests', 'Error, too many requests. Please slow down.')],
  ['refused', realtime(500, 'The lift is out of order')],
  ['refused', realtime(403, 'Login expired')],
  ['refused', realtime(602, 'No seat left')],
  ['refused', realtime('RESA__MAX_DURATION_REACHED')],
  ['lost', new Error('Disconnected')],
  ['fault', graphQL('INTERNAL_SERVER_ERROR')],
  ['fault', graphQL('Cannot read properties of null', 'INTERNAL_SERVER_ERROR')],
  ['refused', graphQL('BUILDING_CAPACITY_REACHED', 'INTERNAL_SERVER_ERROR')],
  ['refused', graphQL('The lift is full', 'CONFLICT')],
  ['fault', http(503)],
  ['fault', http(429)],
  ['refused', http(401)],
  ['lost', new TypeError('Failed to fetch')],
  ['fault', new Response(null, { status: 502 })],
])('%s: %p', (kind, failure) => {
  expect(getFailureKind(failure)).toBe(kind);
});

// Only an explicit false in `isSent` rules a lost request out. The HTTP 500 has no such field and
// stays possible; the 400 is a refusal, so nothing was done.
test.each([
  [true, Object.assign(new Error('Disconnected'), { isSent: true })],
  [false, Object.assign(new Error('Disconnected'), { isSent: false })],
  [true, http(500)],
  [false, http(400)],
])('whether it may have been done: %p', (isPossible, failure) => {
  expect(mayBeDone(failure)).toBe(isPossible);
});
