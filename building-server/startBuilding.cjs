const { spawn } = require('node:child_process');
const { once } = require('node:events');
const { join } = require('node:path');
require('./localhost.cjs');

/** Where the clock is moved, the building's goes with it. */
const clock = join(__dirname, '..', 'scripts', 'test', 'startClock.cjs');

/** What Node has compiled of the building, for the next one that opens. */
const compiled = join(__dirname, '..', '.cache', 'compiled');

/**
 * Starts a local building in a process of its own, for the tests that Jest runs and for those that stop and start it.
 * It listens on a free port, or on `LISTEN`; `PORT` is the port in its addresses, when that is another one.
 * @param {Record<string, string>} settings
 */
exports.startBuilding = async (settings = {}) => {
  let port = Number(settings.LISTEN || 0);
  /** @type {import('node:child_process').ChildProcess} */
  let server;

  const start = async () => {
    const preloaded = process.env.CLOCK_DISTANCE ? ['--require', clock] : [];
    server = spawn(process.execPath, [...preloaded, join(__dirname, 'main.mts')], {
      env: { ...process.env, NODE_COMPILE_CACHE: compiled, PORT: '', ...settings, LISTEN: String(port) },
      stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
    });
    const failed = once(server, 'exit').then(() => {
      throw new Error('The local building did not open');
    });
    [port] = await Promise.race([once(server, 'message'), failed]);
    // A test that fails before its end must not wait for the building for ever; the building ends with the test.
    server.unref();
    server.channel?.unref();
  };
  const stop = async () => {
    if (server.exitCode !== null || server.signalCode !== null) return;
    const ended = once(server, 'exit');
    server.ref();
    server.kill('SIGKILL');
    await ended;
  };

  await start();
  return { port, start, stop };
};
