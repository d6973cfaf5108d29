import { renderHook, waitFor } from '@testing-library/react-native';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { Meteor } from '~/server/meteor';
import { VlxMeteor } from '~/server/session';
import { startBuilding } from '../../../building-server/startBuilding.cjs';
import { MenuService } from './MenuService';
import { useUniqueLinkData } from './useUniqueLinkData';

let building: Awaited<ReturnType<typeof startBuilding>>;

beforeAll(async () => {
  building = await startBuilding();
  findServersAt(building.port);
  await VlxMeteor._onLogin();
  await Meteor.loginWithPassword('everything@brightlane.test', 'building', false);
  await Meteor.subscribe('default').wait();
});
afterAll(async () => {
  MenuService.unload();
  await Meteor.disconnect();
  await building.stop();
});

test("a partner's screen gets the link that it was opened with, once that is there", async () => {
  const [condoId] = Meteor.user.condos ?? [];
  MenuService.init();
  await waitFor(() => expect(MenuService.entries.value).toHaveLength(1));
  const id = MenuService.entries.value[0]?.serviceId;
  MenuService.unload();
  const link = await renderHook((shown: string | undefined) => useUniqueLinkData(condoId, shown), { initialProps: id });
  await waitFor(() => expect(link.result.current._id).toBe(id));
  await link.rerender(undefined);
  await waitFor(() => expect(link.result.current).toEqual({}));
});
