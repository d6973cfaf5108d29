/*
 * Calls the publications of the overview feature directly, without a socket, and checks what
 * different users may read about a building and how their unread counts differ. A hand-made caller
 * stands in for a signed-in device, and both tests share one building object.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Building } from '../building/building.mts';
import { idOf } from '../building/ids.mts';
import { findByAddress } from '../building/people.mts';
import messenger from './features/messenger.mts';
import feature from './features/overview.mts';

const building = new Building();
const callerOf = (name: string) => ({
  building,
  user: findByAddress(building, `${name}@brightlane.test`),
  device: { signIn() {}, signOut() {} },
});
/**
 * A refusal is thrown straight out of this call, which is what lets the tests wrap it in
 * assert.throws.
 */
const ask = (name: string, condoId: string | null) => {
  const { overview: [document] = [] } = feature.publications?.overview?.(callerOf(name), [condoId]) ?? {};
  return document as unknown as {
    unreadMessages: number;
    pendingUsers: number;
    upcomingNews: unknown[];
    recentActivity: { module: string }[];
  };
};

const canalYard = idOf('Canal Yard');

test('managers read of their own buildings what they have a right to, and occupants nothing', () => {
  const { recentActivity, upcomingNews, pendingUsers } = ask('assistant', canalYard);
  const modules = new Set(recentActivity.map(({ module }) => module));
  // The set drops repeated modules and the sort makes the order of the activity irrelevant.
  assert.deepEqual([[...modules].sort(), upcomingNews, pendingUsers], [['incident', 'messenger'], [], 0]);
  assert.throws(() => ask('portfolio', idOf('Quai Lumière')), /Not your building/);
  assert.throws(() => ask('traveller', canalYard), /Only managers/);
  const page = { condoId: canalYard, pageNumber: 0, id: 0 };
  assert.throws(() => feature.publications?.['overview-history']?.(callerOf('traveller'), [page]), /Only managers/);
});

test('a message waits until its manager opens the conversation, and for the other managers longer', () => {
  // Only one manager visits the conversation, so that one's count ends at 1 while the other
  // manager still has 2.
  messenger.methods?.updateLastVisit?.(callerOf('manager'), [idOf(`letter ${canalYard} 0`)]);
  const unread = ['manager', 'portfolio'].map((name) => ask(name, canalYard).unreadMessages);
  assert.deepEqual(unread, [1, 2]);
});
