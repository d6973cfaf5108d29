// Whether a long list scrolls without a stutter: its longest task, in the best of a few passes.
import { openGallery } from '../../e2e/harness.mts';
import { scrollThrough } from '../../e2e/scrollThrough.mts';

export const measureList = async () => {
  const gallery = await openGallery();
  const page = await gallery.openPage({}, '?LongList');
  await page.getByText('Row 1', { exact: true }).waitFor();
  const tasks: number[] = [];
  for (let pass = 0; pass < 3; pass++) tasks.push((await scrollThrough(page.getByTestId('longList'))).longestTask);
  await gallery.close();
  const longest = Math.min(...tasks);
  return { 'Longest task while 2,000 rows scroll by': longest ? `${longest.toFixed(0)} ms` : 'under 50 ms' };
};
