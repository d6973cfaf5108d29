// The local building, and Metro's server with fast refresh, which the building shows as its page.
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { connect, createServer } from 'node:net';
import { pipeline } from 'node:stream';
import { env, install, localSettings, root } from './prepare.mjs';

const port = Number(process.env.PORT || 8080);
const metroPort = port + 1;
const buildingPort = port + 2;
await install();

// Whenever the building opens anew, its connections end. Fast refresh doesn't connect again: it goes past the building.
const door = createServer((visitor) => {
  const ignore = () => undefined; // either side may go away at any time
  visitor.on('error', ignore);
  visitor.once('data', (request) => {
    const isFastRefresh = /^GET \/(hot|message) /.test(String(request));
    const server = connect(isFastRefresh ? metroPort : buildingPort);
    server.write(request);
    pipeline(visitor, server, visitor, ignore);
  });
});
door.listen(port);
await once(door, 'listening');

const children = [
  // The building opens anew when its own files change; open pages come back by themselves.
  spawn('node', ['--watch', '--watch-path=building-server', 'building-server/main.mts'], {
    cwd: root,
    env: { ...env, PORT: String(port), LISTEN: String(buildingPort), PAGE: `http://localhost:${metroPort}` },
    stdio: 'inherit',
  }),
  spawn('expo', ['start', '--web', '--port', String(metroPort), ...process.argv.slice(2)], {
    cwd: root,
    env: { ...env, ...localSettings(port), BROWSER: 'none' },
    stdio: 'inherit',
  }),
];
const stop = () => {
  for (const child of children) child.kill();
};
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stop);
for (const child of children) child.on('exit', stop);
await Promise.all(children.map((child) => once(child, 'exit')));
process.exit();
