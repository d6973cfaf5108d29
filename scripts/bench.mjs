import { findBrowser } from './browser.mjs';
import { install, run } from './prepare.mjs';

install();
run('node', ['scripts/bench/main.mts'], { CHROMIUM: findBrowser() });
