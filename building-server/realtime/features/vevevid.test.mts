/*
 * Follows the path of a device: read the accesses, list an access's doors, then open one by its
 * id. The first half does this with a permanent badge and tries it with the wrong person, building
 * and door. The second half does it with bookings that differ in whether they are running and have
 * a token.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { idOf } from '../../building/ids.mts';
import { openForTests } from '../testBuilding.mts';

const local = await openForTests();
const [showcase, london] = [idOf('Showcase House'), idOf('Brightlane House')];

interface Access {
  access: { _id: string; location: { name: string } }[];
  token: string;
}
interface Bookings {
  reservations: { reservationId: string; title: string }[];
}

test('doors open for their own people alone, and those of a booking while it lasts', async () => {
  const [user, manager] = await Promise.all([local.signIn('everything'), local.signIn('manager')]);
  const { device } = await user.call<{ device: object }>('WR-get-user-permanent-access', user.id, showcase);
  const [badge = ''] = Object.keys(device);
  const { access } = await user.call<Access>('WR-permanent-token-access-points', user.id, showcase, badge);
  // The badge stays the same while the session, user and building vary, so each refusal below has
  // one cause.
  const open = (device: typeof user, userId: string, condoId: string, doorId: string) =>
    device.call('WR-open-permanent-device', userId, condoId, badge, doorId);
  const doors = Object.fromEntries(access.map(({ _id, location }) => [location.name, _id]));
  assert.equal(await open(user, user.id, showcase, doors['Main entrance'] ?? ''), true);
  // This door is listed, so false means that it did not open, not that it is unknown.
  assert.equal(await open(user, user.id, showcase, doors['Bicycle cellar'] ?? ''), false);
  const mainEntrance = doors['Main entrance'] ?? '';
  await assert.rejects(open(manager, user.id, showcase, mainEntrance), {
    error: 403,
    reason: 'Doors open for the people themselves',
  });
  // The manager now asks in their own name, which passes the identity check, but the badge belongs
  // to somebody else.
  await assert.rejects(open(manager, manager.id, showcase, mainEntrance), { reason: 'Access not found' });
  await assert.rejects(open(user, user.id, london, mainEntrance), { reason: 'Not allowed' });
  // The id is built from the door's name, because this door is not among those the badge can open
  // remotely.
  await assert.rejects(open(user, user.id, showcase, idOf(`VeveviD door Garage ${showcase}`)), {
    reason: 'Door not found',
  });

  const { reservations } = await user.call<Bookings>('WR-get-user-reservations', showcase);
  const enter = async (wanted: string) => {
    const { reservationId: id } = reservations.find(({ title }) => title === wanted) ?? { reservationId: '' };
    // Listing comes first, as on a device, and supplies the door's id. For a booking without a
    // token this call already fails, so opening is not reached.
    const points = await user.call<Access>('WR-reservation-token-access-points', user.id, showcase, id);
    return user.call('WR-open-reservation-device', user.id, showcase, id, points.access[0]?._id);
  };
  assert.equal(await enter('Sorting the old plans'), true);
  assert.equal(await enter('A night of short films'), false);
  await assert.rejects(enter('Choir practice'), { error: 'no token found in veveviD informations' });
});
