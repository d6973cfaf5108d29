import { install, run } from './prepare.mjs';

await install();
run('node', ['scripts/bench/main.mts']);
