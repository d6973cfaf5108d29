// The local building, and Metro's server with fast refresh, which the building shows as its page.
import { spawn } from 'node:child_process';
import { env, install, localSettings, root } from './prepare.mjs';

const port = Number(process.env.PORT || 8080);
const metroPort = port + 1;
await install();
const children = [
  // The building opens anew when its own files change; open pages come back by themselves.
  spawn('node', ['--watch', '--watch-path=building-server', 'building-server/main.mts'], {
    cwd: root,
    env: { ...env, PORT: String(port), PAGE: `http://localhost:${metroPort}` },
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
