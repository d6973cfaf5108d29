import assert from 'node:assert/strict';
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { after, before, test } from 'node:test';
import { type Browser, chromium } from 'playwright-core';

const port = process.env.PORT ?? '8090';
let building: ChildProcess;
let browser: Browser;

before(async () => {
  building = spawn('node', ['building-server/main.mts'], { env: { ...process.env, PORT: port } });
  if (building.stdout) await once(building.stdout, 'data');
  browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
});
after(async () => {
  await browser?.close();
  building?.kill();
});

test('the page opens without an error', async () => {
  const faults: string[] = [];
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('console', (message) => message.type() === 'error' && faults.push(message.text()));
  await page.goto(`http://brightlane.localhost:${port}/`);
  await page.getByRole('heading', { name: 'Dovra' }).waitFor();
  assert.deepEqual(faults, []);
});
