import type { ApolloClient } from '@apollo/client';
import { GQLBaseClass } from './GQLBaseClass';

const watch = (service: GQLBaseClass, id: string) => {
  const seen: unknown[] = [];
  service.getObservable('WA', id)?.subscribe({ next: (value) => seen.push(value), complete: () => seen.push('end') });
  return seen;
};

test('all who watch an item share its stream, until its kind is unloaded', () => {
  const service = new GQLBaseClass({} as ApolloClient);
  service.createCache('WA', 'monday', 'none');
  service.createCache('days', 'monday', 'none');
  const first = watch(service, 'monday');
  service.updateCache('WA', 'monday', 'present');
  service.updateCache('WA', 'tuesday', 'away');
  const second = watch(service, 'monday');
  expect([first, second]).toEqual([['none', 'present'], ['present']]);
  expect(service.checkCacheExists('WA', 'tuesday')).toBe(false);
  expect(service.getObservable('WA', 'tuesday')).toBeUndefined();

  service._unload([]);
  service._unload(['wa']);
  expect(second).toEqual(['present', 'end']);
  expect(service.checkCacheExists('WA', 'monday')).toBe(false);
  expect(service.checkCacheExists('days', 'monday')).toBe(true);
});

test('a new stream of the same name leaves the watchers of the former with what they have', () => {
  const service = new GQLBaseClass({} as ApolloClient);
  service.createCache('WA', 'monday', 'old');
  const former = watch(service, 'monday');
  service.createCache('WA', 'monday', 'new');
  service.updateCache('WA', 'monday', 'newest');
  expect([former, watch(service, 'monday')]).toEqual([['old'], ['newest']]);
});
