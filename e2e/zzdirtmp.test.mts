import { after, before, test } from 'node:test';
import { type Building, openBuilding, openService } from './harness.mts';
let building: Building;
before(async () => { building = await openBuilding(); });
after(() => building.close());
test('end', async () => {
  const page = await openService(building, 'occupant@brightlane.test', 'Directory'); page.setDefaultTimeout(15000);
  const shot = (n: string) => page.screenshot({ path: `/tmp/dir/e${n}.png` });
  await page.waitForTimeout(1500);
  for (const [i, tab] of ['Managers', 'Company', 'Occupants'].entries()) {
    await page.getByRole('tab', { name: tab }).click(); await page.waitForTimeout(900);
    await page.mouse.move(200, 500); for (let n = 0; n < 12; n++) { await page.mouse.wheel(0, 3000); await page.waitForTimeout(250); } await page.waitForTimeout(600); await shot(`${i}`);
  }
  await page.setViewportSize({ width: 320, height: 568 });
  await page.getByTestId('search-bar-id').first().fill('olivia'); await page.waitForTimeout(1500);
  await page.getByRole('button', { name: /Olivia Bennett/ }).first().click(); await page.waitForTimeout(1500); await shot('3');
});
