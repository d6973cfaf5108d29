// The realtime client against an independent one: a publication of 20,000 documents, in a browser.
import { once } from 'node:events';
import { readFileSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { WebSocketServer } from 'ws';
import { findBrowser } from '../browser.mjs';
import { run } from '../prepare.mjs';
import { median } from './median.mts';

const documentCount = 20_000;
const rounds = 7;
const bundle = join('.cache', 'bench', 'realtime.js');

const documents = Array.from({ length: documentCount }, (_, index) => {
  const fields = {
    condoId: `condo ${index % 3}`,
    title: `Incident number ${index}`,
    createdAt: { $date: 1_780_000_000_000 + index },
    status: { value: 'open', by: { userId: `user ${index % 500}`, role: 'occupant' } },
    tags: ['lift', 'floor 3'],
  };
  return JSON.stringify({ msg: 'added', collection: 'incidents', id: `incident ${index}`, fields });
});

const openServer = async () => {
  const server = createServer((request, response) => {
    const isScript = request.url === '/realtime.js';
    response.setHeader('content-type', isScript ? 'text/javascript' : 'text/html');
    response.end(
      isScript ? readFileSync(bundle) : '<!doctype html><div id="root"></div><script src="realtime.js"></script>',
    );
  });
  new WebSocketServer({ server }).on('connection', (device) => {
    device.on('message', (data) => {
      const { msg, id } = JSON.parse(String(data));
      if (msg === 'connect') device.send(JSON.stringify({ msg: 'connected', session: 'bench' }));
      if (msg === 'ping') device.send(JSON.stringify({ msg: 'pong', id }));
      if (msg !== 'sub') return;
      for (const document of documents) device.send(document);
      device.send(JSON.stringify({ msg: 'ready', subs: [id] }));
    });
  });
  server.listen(0);
  await once(server, 'listening');
  return { address: `127.0.0.1:${(server.address() as AddressInfo).port}`, close: () => server.close() };
};

const buildPage = () => {
  const entry = 'scripts/bench/realtimePage.tsx';
  const options = ['--platform', 'web', '--dev', 'false', '--entry-file', entry, '--bundle-output', bundle];
  run('expo', ['export:embed', ...options]);
};

export const measureRealtime = async () => {
  buildPage();
  const server = await openServer();
  const browser = await chromium.launch(findBrowser());
  const times: Record<string, number[]> = { ours: [], other: [] };
  for (let round = 0; round < rounds; round++) {
    for (const client of Object.keys(times)) {
      const page = await browser.newPage();
      await page.goto(`http://${server.address}/?${client}`);
      const time = await page.waitForFunction(() => (globalThis as { measured?: number }).measured);
      times[client]?.push((await time.jsonValue()) ?? 0);
      await page.close();
    }
  }
  await browser.close();
  server.close();
  const count = documentCount.toLocaleString('en');
  return {
    [`${count} documents in the store and ten of them drawn`]: `${median(times.ours ?? []).toFixed(0)} ms`,
    [`${count} documents held by an independent client`]: `${median(times.other ?? []).toFixed(0)} ms`,
  };
};
