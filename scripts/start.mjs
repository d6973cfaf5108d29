import { spawn } from 'node:child_process';
import { buildPage } from './pages.mjs';
import { env, install, root } from './prepare.mjs';

const port = Number(process.env.PORT || 8080);
await install();
const page = await buildPage(port);
const server = spawn('node', ['building-server/main.mts'], {
  cwd: root,
  env: { ...env, PORT: String(port), PAGE: page },
  stdio: 'inherit',
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => server.kill(signal));
server.on('exit', (code) => process.exit(code ?? 0));
