import { findBrowser } from './browser.mjs';
import { buildPage, install, run } from './prepare.mjs';

const port = Number(process.env.PORT || 8090);
install();
const browser = findBrowser();
run('tsc', ['--noEmit']);
run('biome', ['check', '--error-on-warnings', '.']);
run('node', ['scripts/checkRooms.mts']);
run('jest', []);
const page = buildPage(port);
run('node', ['--test', 'e2e/*.test.mts'], { CHROMIUM: browser, PORT: String(port), PAGE: page });
