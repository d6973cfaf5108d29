/*
 * Checks uploads, downloads and cross-origin headers over real HTTP against a local building. That
 * building and one login are made in `before` and shared by most of the tests, while `upload`
 * sends the same small text file each time, with or without the login.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { startSession } from '../building/accounts.mts';
import { condos } from '../building/condos.mts';
import { addressOfFile, files } from '../building/files.mts';
import { writePdf } from '../building/pdf.mts';
import { users } from '../building/people.mts';
import { openLocalBuilding } from '../localBuilding.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
let api: string;
let token: string;
before(async () => {
  local = await openLocalBuilding();
  api = `http://api.localhost:${local.port}`;
  const [user] = local.building.list(users);
  assert.ok(user);
  token = startSession(local.building, user).token;
});
after(() => local.close());

/**
 * No content type is set, because `fetch` writes it for a form, with the boundary that parts the
 * fields. The blob's own "text/plain" is what the first test expects back.
 */
const upload = (folder: string, authorization?: string) => {
  const body = new FormData();
  body.append('folder', folder);
  body.append('file', new Blob(['hello'], { type: 'text/plain' }), 'note.txt');
  return fetch(`${api}/files/upload`, { method: 'POST', body, headers: authorization ? { authorization } : {} });
};

test('an uploaded file comes back at each of its addresses', async () => {
  const { fileId } = (await (await upload('user', token)).json()) as { fileId: string };
  const addresses = [`files/user/${fileId}?size=large`, `download/UserFiles/${fileId}/original/${fileId}.txt`];
  for (const address of addresses) {
    const answer = await fetch(`${api}/${address}`);
    assert.equal(answer.headers.get('content-type'), 'text/plain');
    assert.equal(await answer.text(), 'hello');
  }
});

test('a feature brings its own files, at complete addresses', async () => {
  files.bring(() => [
    { _id: 'rules', name: 'Rules.pdf', mime: 'application/pdf', content: writePdf([['House rules']]) },
  ]);
  // Opened after the file was brought, and closed at the end of this test, since `after` closes
  // only the shared building.
  const opened = await openLocalBuilding();
  const answer = await fetch(addressOfFile(opened.building, 'documents', 'rules'));
  assert.equal(answer.headers.get('content-type'), 'application/pdf');
  // The `s` flag lets `.` run across the line breaks of the PDF. The title must stand in it as
  // plain text to be found.
  assert.match(await answer.text(), /^%PDF.*House rules.*%%EOF/s);
  await opened.close();
});

test('without a login only the proof of a sign-up is kept', async () => {
  assert.equal((await upload('user')).status, 403);
  // One letter too many makes a login that belongs to no session, and it counts as none.
  assert.equal((await upload('user', `${token}x`)).status, 403);
  assert.equal((await upload('user-justif')).status, 200);
});

test('drawings come in the size asked for, with or without an extension', async () => {
  const fileId = local.building.list(condos)[0]?.logo?.fileId;
  // Here the size is a part of the path and the last part has no extension; the first test asks
  // with `?size=` and with ".txt".
  const logo = await fetch(`${api}/download/CondoFiles/${fileId}/thumbnail40/${fileId}`);
  assert.equal(logo.headers.get('content-type'), 'image/svg+xml');
  assert.match(await logo.text(), /^<svg width="40"/);
  assert.equal((await fetch(`${api}/files/user/unknown`)).status, 404);
});

test('the page may call across origins, with its own headers', async () => {
  for (const address of [`${api}/files/upload`, `http://graphql.localhost:${local.port}/`]) {
    // Browsers send such a request ahead of one with an `authorization` header, and go on only if
    // the answer allows that header.
    const asked = await fetch(address, {
      method: 'OPTIONS',
      headers: { 'access-control-request-headers': 'authorization' },
    });
    assert.equal(asked.headers.get('access-control-allow-headers'), 'authorization');
  }
  // The 403 needs the header too, or the browser would hide the refusal from the page.
  const refused = await upload('user');
  assert.equal(refused.headers.get('access-control-allow-origin'), '*');
});
