// Builds the pages of the browser tests: in a process of its own, beside the tests that need none.
import { buildGallery, buildPage, testPort } from '../pages.mjs';

await buildPage(testPort);
await buildGallery(testPort);
