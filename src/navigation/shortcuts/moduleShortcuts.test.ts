import { modules } from '~/screens/modules';
import { t } from '~/translations';
import { findShortcutTarget, type Shortcut, type ShortcutContext } from './moduleShortcuts';

const rights = [
  'reservation.see',
  'requestCenter.see',
  'requestCenter.create',
  'timeChef.see',
  'chameleon.see',
  'trombi.see',
];

const context: ShortcutContext = {
  modules,
  role: 'occupant',
  access: { hasRight: (right) => rights.includes(right), isAvailable: (key) => key !== 'qrCodeOccupant' },
  uniqueLinks: [{ screen: 'samlIntegration/L1', title: 'Intranet', icon: 'group', integrationId: 'L1' }],
  hasFloorMap: false,
};

const find = (shortcut: Shortcut, changes?: Partial<ShortcutContext>) =>
  findShortcutTarget(shortcut, { ...context, ...changes });

test.each<[Shortcut, string, string]>([
  [{ module: 'requestCenter' }, 'requestCenter.index', 'REQUEST_CENTER_OCCUPANT'],
  [{ module: 'requestCenter', key: 'form' }, 'requestCenter.form', 'NEW_REQUEST'],
  [{ module: 'reservations', key: 'newBooking_workstation' }, 'reservations.newBooking', 'FLEXOFFICE'],
  [{ module: 'reservations', key: 'floorMapKiosk' }, 'floorMap.index', 'FLOORPLAN'],
  [{ module: 'timeChef' }, 'uniqueLink.timeChef', 'INTEGRATION_TITLE__RESTAURANT'],
  [{ module: 'uniqueLink', key: 'timeChef' }, 'uniqueLink.timeChef', 'INTEGRATION_TITLE__RESTAURANT'],
  [{ module: 'chameleon' }, 'deeplink.chameleon', 'INTEGRATION_TITLE__GYM'],
])('%j leads to %s', async (shortcut, screen, title) => {
  const target = await find(shortcut);
  expect([`${target?.module}.${target?.path}`, target?.title]).toEqual([screen, t(title)]);
});

test.each<Shortcut>([
  { module: 'qrCode' },
  { module: 'forum' },
  { module: 'frichti' },
  { module: 'deeplink' },
  { module: 'reservations', key: 'floorMap' },
  { module: 'reservations', key: 'unknown' },
  { module: 'uniqueLink', key: 'L2' },
])('%j leads nowhere for a user without its right, module or plan', async (shortcut) => {
  expect(await find(shortcut)).toBeUndefined();
});

test('the form for a new request is only for those who may write one', async () => {
  const access = { ...context.access, hasRight: (right: string) => right === 'requestCenter.see' };
  expect(await find({ module: 'requestCenter', key: 'form' }, { access })).toBeUndefined();
  expect(await find({ module: 'requestCenter' }, { access })).toBeDefined();
});

test('a partner link of the building is opened with all that is known of it', async () => {
  expect(await find({ module: 'uniqueLink', key: 'L1' })).toEqual({
    module: 'samlIntegration',
    path: 'index',
    icon: 'group',
    title: 'Intranet',
    props: context.uniqueLinks[0],
  });
});

test('a manager and a building with a plan get their own', async () => {
  expect(await find({ module: 'trombi' }, { role: 'manager' })).toMatchObject({ path: 'managerIndex' });
  expect(await find({ module: 'reservations', key: 'floorMap' }, { hasFloorMap: true })).toMatchObject({
    path: 'floorMap',
    icon: 'module-map',
  });
  await expect(find({ module: 'gone' })).rejects.toThrow('gone');
});
