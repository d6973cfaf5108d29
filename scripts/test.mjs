import { spawnSync } from 'node:child_process';
import { env, install, root } from './prepare.mjs';

await install();
const { status } = spawnSync('node', ['scripts/test/main.mts', ...process.argv.slice(2)], {
  cwd: root,
  env,
  stdio: 'inherit',
});
process.exit(status ?? 1);
