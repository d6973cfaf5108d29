/*
 * Tests the life of a booking: making it within the rules of its resource, changing, validating,
 * paying and cancelling it, and finding what is free. Devices make the calls, while results are
 * read from the building's store, through subscriptions or over GraphQL. All tests share one
 * building, so each takes days that no other has used and may count on finding them empty.
 * Refusals are compared as error codes, and going through shows as undefined.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { startSession } from '../building/accounts.mts';
import { type Booking, bookings } from '../building/bookings/bookings.mts';
import { atHour, dayAfter, offsetIn, today, workdayFrom } from '../building/days.mts';
import { history } from '../building/history.mts';
import { idOf } from '../building/ids.mts';
import { countMeans } from '../building/money/credits.mts';
import { findByAddress, peopleIn } from '../building/people.mts';
import { listen } from '../building/pushService.mts';
import { at, book, type Form, formFor, idOfResource } from './testBookings.mts';
import { openForTests } from './testBuilding.mts';
import type { Device } from './testDevice.mts';

const local = await openForTests();
const { connect, signIn } = local;

const [london, lyon, manchester] = [idOf('Brightlane House'), idOf('Quai Lumière'), idOf('Canal Yard')];

/** Nobody has booked anything this far ahead; each test takes a day of its own. */
let lastDay = 45;
/**
 * The counter is set from the day that came back and not from the one asked for, so when a weekend
 * is skipped the next call starts after it. Both dates are read as UTC midnight, so the difference
 * is in whole days.
 */
const freshDay = () => {
  const day = workdayFrom(lastDay + 1);
  lastDay = Math.round((Date.parse(day) - Date.parse(today())) / 86_400_000);
  return day;
};

/**
 * Gives the error code of a refused call and undefined for one that went through, so that both can
 * stand in the same tables of expectations.
 */
const refusalOf = async (call: Promise<unknown>) => {
  const result = await call.then(
    () => undefined,
    (error: { error: string | number }) => error.error,
  );
  return result;
};
/**
 * Reads the booking afresh on each call. Tests call it again after a change instead of keeping an
 * earlier result.
 */
const kept = (id: string) => {
  const booking = local.building.get(bookings, id);
  assert.ok(booking);
  return booking;
};

interface Described {
  takenSlots: { day: string; takenSlots: { start: string; end: string; reservationId: string; userId?: string }[] }[];
  slotsByDay: { day: string; slots: { start: string; status: string; userId?: string; pending?: boolean }[] }[];
}
/**
 * Asks for one resource on one day, in the name of the person, with a session of its own instead
 * of the device's connection. The query is sent in a list of one and the answer comes back as a
 * list too. A day without entries gives empty lists.
 */
const askSlots = async (name: string, resource: string, day: string, condoId = london) => {
  const user = findByAddress(local.building, `${name}@brightlane.test`);
  assert.ok(user);
  const query = `query ($condoId: ID!, $options: GetResourcesOptions) { getResources(condoId: $condoId, options: $options) {
    takenSlots { day takenSlots { start end reservationId userId } }
    slotsByDay { day slots { start status userId pending } } } }`;
  const variables = { condoId, options: { resourceIds: [idOfResource(resource, condoId)], day } };
  const response = await fetch(`http://graphql.localhost:${local.port}/`, {
    method: 'POST',
    headers: { 'meteor-login-token': startSession(local.building, user).token },
    body: JSON.stringify([{ query, variables }]),
  });
  const [{ data, errors }] = (await response.json()) as [{ data: { getResources: Described[] }; errors?: unknown }];
  assert.equal(errors, undefined);
  const [found] = data.getResources;
  assert.ok(found);
  return { taken: found.takenSlots[0]?.takenSlots ?? [], slots: found.slotsByDay[0]?.slots ?? [] };
};

test('who comes second is refused, and every device learns what is taken', async () => {
  const [occupant, colleague] = [await signIn('occupant'), await signIn('colleague')];
  const day = freshDay();
  await colleague.subscribe('calendar-days-feed', london);
  // The wait begins before the booking is made, since the message may come before the call
  // returns.
  const told = colleague.nextChange('reservationCalendarDay');
  const id = await book(occupant, 'Barge', formFor(day, '10:00', '11:00'));
  await told;
  const dates = colleague.held('reservationCalendarDay').map(({ date, resourceId }) => [date, resourceId]);
  // The feed names days as numbers: 2031-01-30 is 20310130.
  assert.deepEqual(dates.at(-1), [Number(day.replaceAll('-', '')), idOfResource('Barge')]);

  const { taken, slots } = await askSlots('colleague', 'Barge', day);
  assert.deepEqual(
    taken.map(({ reservationId, userId }) => [reservationId, userId]),
    [[id, occupant.id]],
  );
  // One hour fills two slots, which begin at 10:00 and 10:30 on London's clocks.
  const booked = slots.filter(({ status }) => status === 'booked').map(({ start }) => Date.parse(start));
  assert.deepEqual(booked, [atHour(day, 10, 'Europe/London').getTime(), atHour(day, 10.5, 'Europe/London').getTime()]);

  // Half an hour of overlap is enough for a refusal, whereas the next booking starts at the very
  // minute the first one ends and is accepted.
  assert.equal(await refusalOf(book(colleague, 'Barge', formFor(day, '10:30', '11:30'))), 412);
  assert.ok(await book(colleague, 'Barge', formFor(day, '11:00', '12:00')));

  const again = colleague.nextChange('reservationCalendarDay');
  await occupant.call('update_reservation_status', id, 'cancelled', '', null, null, null);
  await again;
  // Cancelling gives the hour back: the same request would have been refused before.
  assert.ok(await book(colleague, 'Barge', formFor(day, '10:00', '11:00')));
});

test('a resource is only booked as its rules allow', async () => {
  const [occupant, day] = [await signIn('occupant'), freshDay()];
  // The Saturday of the same week. The day itself is a workday, so with Monday as 1 five days are
  // added, and with Friday as 5 one.
  const saturday = dayAfter(day, 6 - new Date(day).getUTCDay());
  // Late in December the 28th of this year would be too near or already past, so from the 21st the
  // next year is taken.
  const year = Number(today().slice(0, 4)) + (today() > `${today().slice(0, 4)}-12-20` ? 1 : 0);
  // Ten minutes from now as London's clocks show it: the offset in minutes is added to the UTC
  // time, and the digits of the result are then read as local time.
  const soon = new Date(Date.now() + (10 + offsetIn('Europe/London')) * 60_000).toISOString();
  // Replaces only the start, so the form begins in ten minutes and still ends on the later day
  // that it was made for.
  const withoutNotice = { startTime: at(soon.slice(0, 10), soon.slice(11, 16)) };
  const notAvailable = 'RESA__RESOURCE_NOT_AVAILABLE_ON_SELECTED_RANGE';
  // Each case breaks one rule, apart from the two that expect undefined and really are booked. The
  // opening hours, the longest duration and the slots belong to the resource: 08:00 to 17:00 is
  // nine hours and too long for the Barge, and 10:00 to 10:45 is one and a half of its slots.
  const cases: [name: string, resource: string, form: Form, expected: string | number | undefined][] = [
    ['in the past', 'Long bench', formFor(dayAfter(today(), -1), '10:00', '11:00'), 'RESERVATION__PAST_DATE'],
    ['an end before the start', 'Barge', formFor(day, '11:00', '10:00'), 'RESERVATION__INVALID_END'],
    ['before it opens', 'Barge', formFor(day, '07:00', '09:00'), 'RESERVATION__NOT_OPENED'],
    ['on a closed day', 'Barge', formFor(saturday, '10:00', '11:00'), 'RESERVATION__NOT_OPENED'],
    [
      'over the turn of the year',
      'Roof terrace',
      formFor(`${year}-12-28`, '12:00', '14:00'),
      'RESERVATION__NOT_OPENED',
    ],
    ['too far ahead', 'Desk 13', formFor(dayAfter(today(), 70), '07:00', '21:00'), 'RESA__EARLY_BOOK_ERROR'],
    ['without notice', 'Cargo bike', formFor(dayAfter(today(), 2), '00:00', '12:00', withoutNotice), notAvailable],
    ['while it is mended', 'Lighthouse', formFor(workdayFrom(9), '13:00', '15:00'), 'RESERVATION__NOT_OPENED'],
    ['too long', 'Barge', formFor(day, '08:00', '17:00'), 'RESA__MAX_DURATION_REACHED'],
    ['not a whole number of slots', 'Barge', formFor(day, '10:00', '10:45'), notAvailable],
    ['a part of a preset interval', 'Turbine hall', formFor(day, '10:00', '11:00'), notAvailable],
    ['a preset interval', 'Turbine hall', formFor(day, '09:00', '12:30'), undefined],
    ['a half day', 'Harbour master’s office', formFor(day, '08:00', '13:00', { isHalfDay: true }), undefined],
    ['too short a move', 'Moving in or out', formFor(day, '08:00', '08:30', { edlDirection: 'in' }), notAvailable],
    ['more units than there are', 'Long bench', formFor(day, '10:00', '12:00', { quantity: 7 }), 412],
    ['half a unit', 'Long bench', formFor(day, '10:00', '12:00', { quantity: 0.5 }), 400],
  ];
  // One after the other, since an accepted booking stays and takes its time from whatever follows.
  for (const [name, resource, form, expected] of cases) {
    assert.equal(await refusalOf(book(occupant, resource, form)), expected, name);
  }
  // Here the error itself is kept, because its details tell how far ahead the desk can be booked.
  const early = await book(occupant, 'Desk 13', formFor(dayAfter(today(), 70), '07:00', '21:00')).catch(
    (error) => error,
  );
  assert.deepEqual(JSON.parse(early.details), { value: 2, scale: 'months' });
});

test('units are counted while they are in use, and the time between two bookings stays free', async () => {
  const [occupant, colleague, day] = [await signIn('occupant'), await signIn('colleague'), freshDay()];
  await book(occupant, 'Long bench', formFor(day, '08:00', '12:00', { quantity: 4 }));
  await book(occupant, 'Long bench', formFor(day, '12:00', '16:00', { quantity: 4 }));
  const two = formFor(day, '10:00', '14:00', { quantity: 2 });
  // The bench has six units. From 10:00 to 12:00 the first four are in use, from 12:00 to 14:00
  // the second four, so two are free throughout. Adding up all bookings that touch the range would
  // give eight and refuse it wrongly.
  assert.ok(await book(colleague, 'Long bench', two), 'those that follow each other take the same units');
  // Between 13:00 and 14:00 four and two units are in use, so nothing is left.
  assert.equal(await refusalOf(book(colleague, 'Long bench', formFor(day, '13:00', '15:00'))), 412);
  const ask = (id: string) =>
    occupant.call<{ slotsTaken: { start: number; end: number }[] }[]>(
      'get-calendar-book',
      new Date(`${day}T00:00Z`),
      new Date(`${day}T12:00Z`),
      london,
      null,
      [id],
    );
  const [calendar] = await ask(idOfResource('Long bench'));
  // Each unit has an entry of its own: four, four and two.
  assert.equal(calendar?.slotsTaken.length, 10);

  // Two bikes: one is out until ten, the other all day.
  const paid = { ...formFor(day, '08:00', '10:00'), payWithCompanyTab: true };
  // The bikes cost something, so each booking has to be confirmed against the company's tab before
  // it counts as made.
  for (const form of [paid, { ...paid, endTime: at(day, '24:00') }]) {
    await occupant.call('validate-free-book-after-reductions', await book(occupant, 'Cargo bike', form));
  }
  // The bike that is back at 10:00 cannot leave again at 10:15, but it can at 10:30: the resource
  // keeps a gap after each booking. The other one is out all day and cannot help.
  assert.equal(await refusalOf(book(colleague, 'Cargo bike', formFor(day, '10:15', '11:00'))), 412);
  assert.ok(await book(colleague, 'Cargo bike', formFor(day, '10:30', '11:00')));
  const [bikes] = await ask(idOfResource('Cargo bike'));
  // Hours are written as numbers, so 800 is 08:00 and 2400 the end of the day. The gap is not part
  // of what is shown as taken.
  assert.deepEqual(
    bikes?.slotsTaken.map(({ start, end }) => [start, end]),
    [
      [800, 1000],
      [800, 2400],
      [1030, 1100],
    ],
  );
});

test('a booking is changed by its people, and keeps its hour from itself', async () => {
  const [occupant, colleague, manager] = [await signIn('occupant'), await signIn('colleague'), await signIn('manager')];
  const day = freshDay();
  const id = await book(occupant, 'Barge', formFor(day, '10:00', '11:00', { participants: [colleague.id] }));
  const edit = (device: Device, form: Form) => refusalOf(device.call('edit-booking', id, form, false));
  const longer = formFor(day, '10:30', '12:00', { title: 'Longer plans', participants: [colleague.id] });
  // Taking part lets the colleague see the booking, not change it.
  assert.equal(await edit(colleague, longer), 403);
  // The new time overlaps the old one from 10:30 to 11:00. It is accepted because a booking does
  // not stand in its own way.
  assert.equal(await edit(occupant, longer), undefined);
  assert.equal(kept(id).startUTC, atHour(day, 10.5, 'Europe/London').getTime());
  await book(colleague, 'Barge', formFor(day, '12:00', '13:00'));
  // This one runs into the colleague's booking at 12:00, so the check still holds against
  // everybody else's.
  assert.equal(await edit(occupant, formFor(day, '11:00', '12:30')), 412);
  assert.equal(await edit(manager, { ...longer, title: 'Their plans' }), undefined);
  // An edit by a manager does not make the booking theirs: it is still for the occupant.
  assert.deepEqual([kept(id).title, kept(id).bookedFor], ['Their plans', occupant.id]);

  const details = await colleague.call<{ reservation: Booking; usersData: object }>('get-book-details', '', id);
  assert.equal(details.reservation.title, 'Their plans');
  // The names of all who are part of the booking come with it, and of nobody else.
  assert.deepEqual(Object.keys(details.usersData).sort(), [occupant.id, colleague.id].sort());
  assert.equal(await refusalOf((await signIn('coordinator')).call('get-book-details', '', id)), 403);
  // An unknown id gives null, while an existing booking that one may not see gives an error.
  assert.equal(await occupant.call('get-book-details', '', 'nothing'), null);
});

test('a series is one booking a date: changed and cancelled one by one, or together', async () => {
  const [occupant, day] = [await signIn('occupant'), freshDay()];
  // The last date is included, so three weeks make four dates: the day itself and those 7, 14 and
  // 21 days later.
  const weekly = (from: string, to: string, weeks: number) =>
    formFor(day, from, to, {
      isRecurring: true,
      recurringFrequency: 'weekly',
      recurringEnd: at(dayAfter(day, 7 * weeks)),
    });
  const id = await book(occupant, 'Barge', weekly('08:00', '09:00', 3));
  // Finds the dates by the series that they share, and sorts them by start so that their places in
  // the list can be relied on.
  const list = () =>
    local.building
      .list(bookings)
      .filter(({ seriesId }) => seriesId === kept(id).seriesId)
      .sort((one, other) => one.startUTC - other.startUTC);
  const show = () => list().map(({ startTime, status }) => `${startTime.day} ${startTime.time} ${status}`);
  // Five days of the month, one more than the series has at first, because the edit below makes it
  // a week longer.
  const days = [0, 7, 14, 21, 28].map((days) => Number(dayAfter(day, days).slice(-2)));
  assert.deepEqual(
    show(),
    days.slice(0, 4).map((date) => `${date} 08:00 validated`),
  );

  // The defaults only satisfy the types; the comparison above has shown that four dates exist.
  const [, second = kept(id), third = kept(id)] = list();
  await occupant.call('update_reservation_status', second._id, 'cancelled', '', null, null, null);
  // Takes the longer rhythm, but the days of the third date, since it is from there that the
  // series is edited. The hours are set in the next step.
  const moved = { ...weekly('09:30', '10:30', 4), startTime: third.startTime, endTime: third.endTime };
  const form = {
    ...moved,
    startTime: { ...third.startTime, time: '09:30' },
    endTime: { ...third.endTime, time: '10:30' },
  };
  await occupant.call('edit-booking', third._id, form, true);
  // With the last argument true the edit reaches the whole series, also the date before the one
  // edited, and adds the fifth. The cancelled second date keeps its old hour and is not brought
  // back.
  const expected = days.map((date, index) => (index === 1 ? `${date} 08:00 cancelled` : `${date} 09:30 validated`));
  assert.deepEqual(show(), expected);

  await occupant.call('cancel-recurring-book', id, '');
  assert.ok(list().every(({ status }) => status === 'cancelled'));

  // A daily one leaves out the weekend, and one date that is taken stops them all.
  const daily = formFor(day, '15:00', '16:00', {
    isRecurring: true,
    recurringFrequency: 'daily',
    recurringEnd: at(dayAfter(day, 13)),
  });
  const first = await book(occupant, 'Barge', daily);
  // Fourteen days in a row hold two weekends, which leaves ten bookings.
  assert.equal(local.building.list(bookings).filter(({ seriesId }) => seriesId === kept(first).seriesId).length, 10);
  const before = local.building.list(bookings).length;
  // The hour from 15:30 meets the daily series. No booking may be left behind by the refused
  // series, so the number in the store is compared.
  assert.equal(await refusalOf(book(await signIn('colleague'), 'Barge', weekly('15:30', '16:30', 1))), 412);
  assert.equal(local.building.list(bookings).length, before);
  // Not every resource takes a series; this one refuses it whatever the dates.
  assert.equal(await refusalOf(book(occupant, 'Lighthouse', weekly('10:00', '11:00', 2))), 400);
});

test('rights decide who books for whom, invites, orders and looks on', async () => {
  const [occupant, manager, coordinator] = [
    await signIn('occupant'),
    await signIn('manager'),
    await signIn('coordinator'),
  ];
  const [assistant, day] = [await signIn('assistant'), freshDay()];
  const coffee = { [idOf(`resource service Coffee and tea ${london}`)]: { quantity: 3 } };
  // The same room and hour are asked for in each case. That works because the first three are
  // refused and leave it free for the last.
  const cases: [name: string, device: Device, changes: object, expected: number | undefined][] = [
    ['an occupant for somebody else', coordinator, { bookedFor: occupant.id }, 403],
    ['services without the right', occupant, { extraServices: coffee }, 403],
    ['somebody of another building', occupant, { participants: [(await signIn('student')).id] }, 404],
    ['a manager for an occupant', manager, { bookedFor: occupant.id, extraServices: coffee }, undefined],
  ];
  for (const [name, device, changes, expected] of cases) {
    assert.equal(await refusalOf(book(device, 'Lighthouse', formFor(day, '10:00', '11:00', changes))), expected, name);
  }
  // Five guests are one too many for this room and four are accepted, so the same list is
  // shortened by one for the second try.
  const neighbours = peopleIn(local.building, london).slice(-5);
  const participants = neighbours.map(({ _id }) => _id);
  const inLaboratory = (invited: string[]) =>
    refusalOf(book(occupant, 'Sluice', formFor(day, '10:00', '11:00', { participants: invited })));
  assert.equal(await inLaboratory(participants), 'RESA_NOT_ENOUGH_BADGES');
  assert.equal(await inLaboratory(participants.slice(1)), undefined);

  // The latest booking by the manager is the one from the table above. It is free of charge and
  // validated at once, although it has services, and it belongs to the occupant.
  const managers = local.building.list(bookings).findLast(({ bookedBy }) => bookedBy === manager.id);
  assert.deepEqual([managers?.bookedFor, managers?.isFree, managers?.status], [occupant.id, true, 'validated']);

  assert.equal(await refusalOf(book(occupant, 'Barge', formFor(day, '10:00', '11:00'), manchester)), 403);
  const theirs = await book(await signIn('traveller'), 'Barge', formFor(day, '10:00', '11:00'), manchester);
  // The assistant may look at the booking in the other building but neither cancel nor change it
  // there. The details say so as well, so that the application does not offer what would be
  // refused.
  assert.equal(await refusalOf(assistant.call('update_reservation_status', theirs, 'cancelled', '', null)), 403);
  assert.equal(kept(theirs).status, 'validated');
  assert.equal(await refusalOf(assistant.call('edit-booking', theirs, formFor(day, '11:00', '12:00'), false)), 403);
  const details = await assistant.call<{ reservation: { disableEdit?: boolean } }>(
    'get-book-details',
    manchester,
    theirs,
  );
  assert.equal(details.reservation.disableEdit, true, 'nor is it offered');
  // This device is connected but has not signed in.
  assert.equal(await refusalOf(book(await connect(), 'Barge', formFor(day, '10:00', '11:00'))), 403);
});

test('what awaits a validator keeps nobody else from booking, until it is accepted', async () => {
  const [occupant, colleague] = [await signIn('occupant'), await signIn('colleague')];
  const [manager, assistant, day] = [await signIn('manager'), await signIn('assistant'), freshDay()];
  const notified: string[] = [];
  // Only these two phones are listened to, so messages to the colleague do not show up in the list
  // compared below.
  for (const { id, call } of [occupant, manager]) {
    await call('registerUserPushNotification', `phone of ${id}`, 'Brightlane');
    const name = id === manager.id ? 'manager' : 'occupant';
    listen(`phone of ${id}`, ({ text, data }) => notified.push(`${name}: ${text} ${data.postId}`));
  }
  const form = formFor(day, '18:00', '22:00', { title: 'Film night' });
  // Both wishes for the same evening are accepted, since neither is validated yet. A second wish
  // by the same person is refused, because their own pending one does count for them.
  const [first, second] = [await book(occupant, 'Turbine hall', form), await book(colleague, 'Turbine hall', form)];
  assert.equal(kept(first).status, 'pending');
  assert.equal(await refusalOf(book(occupant, 'Turbine hall', form)), 412, 'their own wish counts');
  const { slots } = await askSlots('occupant', 'Turbine hall', day);
  // The hall has fixed intervals, so there is one slot for each interval and each gap between
  // them. The occupant sees their own evening as booked and still pending.
  assert.deepEqual(
    slots.map(({ status, pending }) => [status, pending]),
    [
      ['available', null],
      ['closed', null],
      ['available', null],
      ['closed', null],
      ['booked', true],
    ],
  );

  // Sends a decision together with a message, and gives back the refusal if there is one.
  const decide = (device: Device, id: string, status: string, suggested?: string) =>
    refusalOf(device.call('update_reservation_status', id, status, 'No', suggested, null, null));
  assert.equal(await decide(assistant, first, 'validated'), 403);
  assert.equal(await decide(occupant, first, 'validated'), 403);
  assert.equal(await decide(manager, first, 'validated'), undefined);
  // Accepting the first wish takes the evening, so the second can no longer be accepted and only a
  // rejection is left.
  assert.equal(await decide(manager, second, 'validated'), 412);
  assert.equal(await decide(manager, second, 'rejected'), undefined);
  assert.deepEqual([kept(second).status, kept(second).rejectionMessage], ['rejected', 'No']);
  const actions = local.building.list(history).filter(({ modulePostId }) => [first, second].includes(modulePostId));
  assert.deepEqual(
    actions.map(({ action }) => action),
    ['newReservation', 'newReservation', 'acceptedResa', 'rejectedResa'],
  );

  // The manager is asked twice, and the occupant hears of the acceptance. Rejecting the
  // colleague's wish adds nothing here.
  assert.deepEqual(notified, [
    `manager: A booking awaits your answer: Film night ${first}`,
    `manager: A booking awaits your answer: Film night ${second}`,
    `occupant: Your booking is confirmed: Film night ${first}`,
  ]);

  // Only the manager can state that a booking was paid by other means, not the one who owes the
  // money.
  assert.equal(await refusalOf(occupant.call('validate-outside-payment', first)), 403);
  await manager.call('validate-outside-payment', first);
  assert.equal(kept(first).paid, true);
});

test('the building reckons the price itself, takes it when it is paid, and gives back as much as was paid', async () => {
  const [coordinator, occupant, day] = [await signIn('coordinator'), await signIn('occupant'), freshDay()];
  const user = findByAddress(local.building, 'coordinator@brightlane.test');
  assert.ok(user);
  const month = day.slice(0, 7);
  // What is left on the company's tab in the month of the booking, in cents, whereas the
  // reductions of a booking are in whole units with decimals.
  const tab = () => countMeans({ building: local.building, user }, 'tab', london, idOfResource('Lighthouse'), month);
  const before = tab();
  const services = { [idOf(`resource service Sandwiches ${london}`)]: { quantity: 10, note: 'No nuts' } };
  const form = formFor(day, '10:00', '12:30', {
    extraServices: services,
    promoCode: 'WELCOME10',
    payWithCompanyTab: true,
  });
  const id = await book(coordinator, 'Lighthouse', form);
  // 2.5 hours at 24 and ten sandwiches at 8.90, less a tenth.
  assert.deepEqual([kept(id).status, kept(id).reductions?.tab, kept(id).reductions?.leftToPay], ['pending', 134.1, 0]);
  // Nothing is taken when the booking is made, only when it is confirmed.
  assert.equal(tab(), before);
  await coordinator.call('validate-free-book-after-reductions', id);
  assert.deepEqual([kept(id).status, kept(id).paid, before - tab()], ['validated', true, 13_410]);

  const stock = { [idOf(`resource service Sandwiches ${london}`)]: { quantity: 31 } };
  const more = formFor(day, '14:00', '15:00', { extraServices: stock });
  assert.equal(await refusalOf(book(coordinator, 'Lighthouse', more)), 'RESA__OUT_OF_STOCK');
  const moved = { ...form, startTime: at(day, '11:00') };
  assert.equal(await refusalOf(coordinator.call('edit-booking', id, moved, false)), 403, 'what is paid keeps its time');
  // The ordinary way of cancelling is closed to a paid booking, as it would give no money back.
  assert.equal(await refusalOf(coordinator.call('update_reservation_status', id, 'cancelled', '', null)), 400);

  const offer = await coordinator.call<{ priceToRefund: number; maxTab: number }>('reservation-can-be-refunded', id);
  // The offer is in cents while the amount sent back below is a decimal text: 13,410 against
  // 134.10.
  assert.deepEqual([offer.priceToRefund, offer.maxTab], [13_410, 13_410]);
  const cancel = (amount: string) =>
    refusalOf(coordinator.call('cancel-paid-reservation', id, 'Snow', { isPerso: false, tab: { amount } }, false));
  // One cent more than was paid is refused, and the booking must then stay as it was.
  assert.equal(await cancel('134.11'), 400);
  assert.equal(kept(id).status, 'validated');
  assert.equal(await cancel('134.10'), undefined);
  // The status and the tab are checked together: the booking is cancelled and the whole amount is
  // back.
  assert.deepEqual([kept(id).status, tab()], ['cancelled', before]);
  assert.equal(await cancel('134.10'), 400, 'a second press gives nothing');

  const card = await book(occupant, 'Lighthouse', formFor(day, '10:00', '11:00'));
  // Without the tab a price is left to pay, so the call that confirms fully covered bookings
  // refuses, and the booking stays unpaid.
  assert.equal(await refusalOf(occupant.call('validate-free-book-after-reductions', card)), 400);
  assert.equal(kept(card).paid, false);
});

test('bookings stand on the clocks of their building, also on the days when these change', async () => {
  const [traveller, occupant] = [await signIn('traveller'), await signIn('occupant')];
  const day = freshDay();
  const id = await book(traveller, 'Barge', formFor(day, '09:00', '10:00'), lyon);
  // Nine o'clock is meant on the clocks of Paris, where the building stands, and not on those of
  // London.
  assert.equal(kept(id).startUTC, atHour(day, 9, 'Europe/Paris').getTime());
  const { taken } = await askSlots('traveller', 'Barge', day, lyon);
  assert.equal(taken[0]?.start, atHour(day, 9, 'Europe/Paris').toISOString());

  // The offset of London in minutes at a full UTC hour; the hour must have one digit, as a zero is
  // put before it.
  const offsetAt = (text: string, hour: number) => offsetIn('Europe/London', new Date(`${text}T0${hour}:00Z`));
  // London changes its clocks at one in the morning UTC, so on those two days the offsets at
  // midnight and at three differ. Looking a whole year ahead finds one change in spring and one in
  // autumn, whenever the test is run.
  const changes = Array.from({ length: 366 }, (_, index) => dayAfter(today(), index + 1)).filter(
    (text) => offsetAt(text, 0) !== offsetAt(text, 3),
  );
  assert.equal(changes.length, 2);
  for (const text of changes) {
    const night = await book(occupant, 'Cargo bike', formFor(text, '00:00', '09:00', { payWithCompanyTab: true }));
    // In spring the offset goes from 0 to 60, so midnight to nine lasts 480 minutes instead of
    // 540; in autumn the shift is -60 and it lasts 600.
    const shift = offsetAt(text, 3) - offsetAt(text, 0);
    assert.equal((kept(night).endUTC - kept(night).startUTC) / 60_000, 9 * 60 - shift);
    await occupant.call('validate-free-book-after-reductions', night);
    const found = await askSlots('colleague', 'Cargo bike', text);
    assert.deepEqual(
      found.taken.map(({ start, end }) => [Date.parse(start), Date.parse(end)]),
      [[kept(night).startUTC, kept(night).endUTC]],
    );
    // The slot that starts at the true end must be free. An end reckoned from nine plain hours
    // would be an hour off and miss it.
    const nine = found.slots.find(({ start }) => Date.parse(start) === kept(night).endUTC);
    assert.equal(nine?.status, 'available');
  }
});

test('a search finds what fits, and says whether it can be had then', async () => {
  const [occupant, colleague, day] = [await signIn('occupant'), await signIn('colleague'), freshDay()];
  await book(colleague, 'Barge', formFor(day, '10:00', '11:00'));
  const moment = (hour: number) => atHour(day, hour, 'Europe/London');
  // The criteria are spread last, so a case can replace the usual hour from ten to eleven. Each
  // result becomes a short text, with the first name of whoever booked it if there is one.
  const ask = async (criteria: object) => {
    const found = await occupant.call<
      {
        resource: { name: string };
        availability: string;
        bookingDetail?: { user: { profile: { firstname: string } } };
      }[]
    >('get-resources-with-availability', london, { startDate: moment(10), endDate: moment(11), ...criteria });
    return found.map(({ resource, availability, bookingDetail }) =>
      [resource.name, availability, bookingDetail?.user.profile.firstname].filter(Boolean).join(' '),
    );
  };
  const meeting = { types: ['meeting'] };
  const [barge, wheelhouse] = ['Barge booked Samir', 'Wheelhouse available'];
  // What is taken is listed too, and says by whom; only the kind of resource narrows this search.
  assert.deepEqual(await ask(meeting), [barge, 'Lighthouse available', 'Sluice available', wheelhouse]);
  assert.deepEqual(await ask({ ...meeting, capacity: { min: 7, max: 20 }, floor: 1 }), [barge, wheelhouse]);
  assert.deepEqual(await ask({ types: ['office'], halfDaySlot: 'afternoon' }), ['Harbour master’s office available']);
  // Before opening time the Barge still fits the search, and is shown as closed instead of being
  // left out.
  assert.deepEqual(await ask({ ...meeting, services: ['hdmi'], startDate: moment(6), endDate: moment(7) }), [
    'Barge closed',
  ]);

  // Here only what can be had is wanted: the Barge drops out because it is booked, and the Sluice
  // because it is excluded by name.
  const free = await occupant.call<{ name: string }[]>('get_condo_resources', london, {
    ...meeting,
    excludeIds: [idOfResource('Sluice')],
    freeOnly: true,
    startDate: moment(10),
    endDate: moment(11),
  });
  assert.deepEqual(
    free.map(({ name }) => name),
    ['Lighthouse', 'Wheelhouse'],
  );
});
