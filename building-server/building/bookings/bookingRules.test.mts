/*
 * Checks that the application's price and opening rules load and reckon as expected here.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { getPriceForDuration, isOpenUntil } from './bookingRules.mts';

test("the building reckons with the application's prices and opening hours", () => {
  // Minutes since Monday's midnight, so 08:00 to 18:00; 1 June 2026 is a Monday.
  const openHours = [{ start: 480, end: 1080 }];
  const range = { start: new Date(2026, 5, 1, 9), end: new Date(2026, 5, 1, 10, 30) };
  const priceList = [{ period: 'hour', priceInclVat: 1200, priceExclVat: 1000 } as const];
  // 1.5 hours * 2 units * 1200.
  assert.equal(getPriceForDuration(priceList, range, openHours, 2, { role: 'occupant' }).totalPrice, 3600);
  assert.equal(getPriceForDuration(priceList, range, openHours, 2, { role: 'manager' }).totalPrice, 0);
  assert.equal(isOpenUntil(openHours, new Date(2026, 5, 1, 18, 15)), false);
});
