import { deviceStorage } from '~/platform/storage';
import { isText, readJson, readList, Store, SyncStorage } from './index';

beforeEach(async () => {
  await deviceStorage.clear();
  await SyncStorage.removeAll();
});

test('a namespace keeps its texts apart', async () => {
  const condo = Store.getStore('condo');
  await condo.setItem('Condo$selectedCondo', 'null');
  expect(await deviceStorage.getItem('condo$Condo$selectedCondo')).toBe('null');
  expect(await Store.getItem('rating', 'Condo$selectedCondo')).toBeNull();
  await condo.removeItem('Condo$selectedCondo');
  expect(await condo.getItem('Condo$selectedCondo')).toBeNull();
});

test('preloaded values are there at once after the start', async () => {
  await deviceStorage.setItem('region.selected', '"second.dovra.example"');
  await deviceStorage.setItem('dev:subdomain', 'not JSON');
  expect(SyncStorage.get('region.selected')).toBeUndefined();
  await SyncStorage.init();
  expect(SyncStorage.get('region.selected')).toBe('second.dovra.example');
  expect(SyncStorage.get('dev:subdomain')).toBe('not JSON');
  expect(SyncStorage.get('nestServer:token')).toBeNull();
});

test('changes hold in memory before they are on the device', async () => {
  const writing = SyncStorage.set('region.selected', 'a');
  expect(SyncStorage.get('region.selected')).toBe('a');
  await writing;
  expect(await deviceStorage.getItem('region.selected')).toBe('"a"');
  await SyncStorage.set('dev:subdomain', 'b');
  await SyncStorage.removeAll(/^region/);
  expect(SyncStorage.getAllKeys()).toEqual(['dev:subdomain']);
  expect(await deviceStorage.getAllKeys()).toEqual(['dev:subdomain']);
});

test.each(['[1,', '7', 'null', ''])('stored JSON that reads %p counts as absent', async (text) => {
  await deviceStorage.setItem('list', text);
  expect(await readJson('list')).toBeUndefined();
});

test.each([
  ['["a",null,7]', ['a']],
  ['{"a":"b"}', undefined],
])('the stored texts %s are read as far as they go', async (text, texts) => {
  await deviceStorage.setItem('list', text);
  expect(await readList('list', isText)).toEqual(texts);
});
