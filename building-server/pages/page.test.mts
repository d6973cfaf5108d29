/*
 * Runs a local building over a temporary folder that plays the exported application, and checks
 * over HTTP what each address gives. The folder must be filled before the server opens, and the
 * server is closed before the folder is removed.
 */
import assert from 'node:assert/strict';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import { gzipSync } from 'node:zlib';
import { openLocalBuilding } from '../localBuilding.mts';

const folder = mkdtempSync(join(tmpdir(), 'page-'));
let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  mkdirSync(join(folder, '_expo'));
  writeFileSync(join(folder, 'index.html'), 'the page');
  writeFileSync(join(folder, '_expo', 'main-1a2b.js'), 'the code');
  // Its text differs from the plain file's, so an answer shows which of the two was sent. The
  // fetch of Node asks for gzip unless told otherwise.
  writeFileSync(join(folder, '_expo', 'main-1a2b.js.gz'), gzipSync('the code, compressed'));
  local = await openLocalBuilding({ page: folder });
});
after(async () => {
  await local.close();
  rmSync(folder, { recursive: true });
});

const get = (path: string, headers = {}) => fetch(`http://brightlane.localhost:${local.port}${path}`, { headers });

test('every address of the application is the page, but a missing file is missing', async () => {
  const answers = {
    '/': 'the page',
    '/login/reset-password/x': 'the page',
    '/_expo/main-1a2b.js': 'the code, compressed',
  };
  for (const [path, text] of Object.entries(answers)) assert.equal(await (await get(path)).text(), text);
  assert.equal((await get('/_expo/old-9f8e.js')).status, 404);
  // The encoded slashes get past the client's own tidying of paths; decoded and normalised, the
  // path becomes /package.json inside the folder, where there is none.
  assert.equal((await get('/..%2f..%2fpackage.json')).status, 404);
  // A lone percent sign can't be decoded.
  assert.equal((await get('/%')).status, 400);
  assert.equal(await (await get('/_expo/main-1a2b.js', { 'accept-encoding': 'identity' })).text(), 'the code');
});

test('the browser keeps files with a hashed name, and asks whether the page is still the same', async () => {
  assert.match((await get('/_expo/main-1a2b.js')).headers.get('cache-control') ?? '', /immutable/);
  const page = await get('/');
  assert.equal(page.headers.get('cache-control'), 'no-cache');
  assert.equal((await get('/', { 'if-none-match': page.headers.get('etag') })).status, 304);
});

test('the client pages come before the application', async () => {
  assert.match(await (await get('/terms-of-service/')).text(), /Terms of service/);
  assert.match(await (await get('/privacy-policy/some-building')).text(), /Privacy policy/);
  // With its extension this would count as a missing file if it ever reached the folder.
  assert.deepEqual(await (await get('/server-config.json')).json(), {});
});
