/*
 * Plays a series of publications by two subscriptions, 'a' and 'b', through one record of sent
 * documents and compares the messages after each.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { SentDocuments } from './sentDocuments.mts';

test('subscriptions that publish the same document share it, and only differences are sent', () => {
  const sent = new SentDocuments();
  const user = { _id: '1', name: 'Ana' };
  const about = { collection: 'users', id: '1' };
  const steps: [subscription: string, documents: object[], messages: object[]][] = [
    ['a', [user], [{ msg: 'added', ...about, fields: { name: 'Ana' } }]],
    ['b', [{ _id: '1', name: 'Ana', tel: '1' }], [{ msg: 'changed', ...about, fields: { tel: '1' } }]],
    ['a', [{ _id: '1', name: 'Ana' }], []],
    ['b', [{ _id: '1', tel: '2' }], [{ msg: 'changed', ...about, fields: { tel: '2' } }]],
    ['b', [], [{ msg: 'changed', ...about, cleared: ['tel'] }]],
    ['a', [], [{ msg: 'removed', ...about }]],
    ['a', [], []],
  ];
  // The steps build on each other: 'tel' is cleared when 'b' lets go, but the document is removed
  // only once 'a' does too.
  for (const [subscription, users, messages] of steps) {
    assert.deepEqual(sent.publish(subscription, { users: users as { _id: string }[] }), messages);
  }
});
