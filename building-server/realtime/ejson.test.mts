/*
 * Checks that dates, bytes, non-finite numbers and a record that looks like a date are written in
 * their marked form and read back equal.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { readMessage, writeMessage } from './ejson.mts';

test('what JSON lacks travels both ways', () => {
  const values = {
    dates: [new Date(5)],
    bytes: new Uint8Array([0, 1, 255]),
    endless: [Number.NaN, Number.NEGATIVE_INFINITY],
    plain: { $date: 'text' },
  };
  const text = writeMessage(values);
  // The text is compared too, since a mistake shared by both directions would cancel out.
  assert.deepEqual(JSON.parse(text), {
    dates: [{ $date: 5 }],
    bytes: { $binary: 'AAH/' },
    endless: [{ $InfNaN: 0 }, { $InfNaN: -1 }],
    plain: { $escape: { $date: 'text' } },
  });
  assert.deepEqual(readMessage(text), values);
});
