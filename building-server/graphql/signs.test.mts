/*
 * Checks what a scanned code opens for different people by calling `dataFromQrCode` directly,
 * without HTTP, on a local building that is opened once for all rows. Each row of the table
 * becomes a test of its own: `scan` finds the user by name, asks with the code and reduces the
 * answer to the names of the ids that are filled in.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { idOf } from '../building/ids.mts';
import { users } from '../building/people.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { idOfResource } from '../realtime/testBookings.mts';
import { answers } from './answers.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  local = await openLocalBuilding();
});
after(() => local.close());

/** Of what somebody may open with a code, the names of the ids. */
const scan = (name: string, code: string, forCheckin?: string) => {
  const user = local.building.get(users, idOf(`${name}@brightlane.test`));
  assert.ok(user);
  const caller = { building: local.building, user };
  const data = answers.dataFromQrCode?.({ code, options: { forCheckin } }, caller) as Record<string, string> | null;
  const ids = ['reservationId', 'resourceId', 'spaceId', 'schneiderSpaceId'];
  // A null answer stays null, which keeps it apart from an answer without ids, an empty string.
  // The names follow the order of `ids`, so the expected texts must too: 'reservationId
  // resourceId', not the reverse.
  return data && ids.filter((id) => data[id]).join(' ');
};

const desk = idOfResource('Desk 12');

for (const [what, name, code, ids, forCheckin] of [
  ['a free desk', 'occupant', 'R03', 'resourceId'],
  ['a desk that is booked for the caller now', 'occupant', 'R02', 'reservationId resourceId'],
  ['the same desk for somebody else', 'colleague', 'R02', 'resourceId'],
  ['a check-in there', 'occupant', 'R02', 'reservationId resourceId', desk],
  ['a check-in with the code of another desk', 'occupant', 'R03', null, desk],
  ['a kitchen', 'occupant', 'SM00', 'spaceId'],
  ['a room', 'occupant', 'R022', 'resourceId spaceId'],
  ['a room with light and air', 'occupant', 'R01', 'resourceId spaceId schneiderSpaceId'],
  ['a kitchen where nobody takes requests', 'traveller', 'SM90', null],
  ['a desk of a building that is not the caller’s', 'occupant', 'R13', null],
  ['an unknown code', 'occupant', 'R999', null],
] as const) {
  test(`${what}: ${ids}`, () => assert.equal(scan(name, code, forCheckin), ids));
}
