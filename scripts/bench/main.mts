import { measureFeeds } from './feeds.mts';
import { measureList } from './list.mts';
import { measurePage } from './page.mts';
import { measureRealtime } from './realtime.mts';

/** Each gives rows of the table: what was measured, and the figure. */
const measurements = [measurePage, measureList, measureFeeds, measureRealtime];

const rows: Record<string, string> = {};
for (const measure of measurements) Object.assign(rows, await measure());
const width = Math.max(...Object.keys(rows).map((name) => name.length));
for (const [name, figure] of Object.entries(rows)) console.log(`${name.padEnd(width)}  ${figure}`);
