import { findBrowser } from './browser.mjs';
import { runBrowserTests, runUnitTests } from './passed.mjs';
import { buildGallery, buildPage, install, run } from './prepare.mjs';

const port = Number(process.env.PORT || 8090);
install();
const browser = findBrowser();
run('tsc', ['--noEmit']);
run('biome', ['check', '--error-on-warnings', '.']);
run('node', ['scripts/checkRooms.mts']);
run('node', ['src/graphql/generator/generate.mts', '--check']);
runUnitTests();
run('node', ['--test', 'building-server/**/*.test.mts']);
run('node', ['--disable-warning=MODULE_TYPELESS_PACKAGE_JSON', 'scripts/countScreens.mts']);
runBrowserTests({ CHROMIUM: browser, PORT: String(port), PAGE: buildPage(port), GALLERY: buildGallery(port) });
