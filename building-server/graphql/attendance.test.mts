/*
 * Tests the attendance answers by calling them directly, as a chosen user, without going through
 * HTTP or a GraphQL query. All tests share one building, so what one declares is still there for
 * the next; they use different days or people, or overwrite what they need. `declare`, `statusOn`
 * and `countIn` are short forms of `ask` that write a day, read it back and count who is on site.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { companies } from '../building/companies.mts';
import { dayAfter, today, workdayFrom } from '../building/days.mts';
import { idOf } from '../building/ids.mts';
import { users } from '../building/people.mts';
import { openLocalBuilding } from '../localBuilding.mts';
import { answers } from './answers.mts';

let local: Awaited<ReturnType<typeof openLocalBuilding>>;
before(async () => {
  local = await openLocalBuilding();
});
after(() => local.close());

const [london, lyon, bristol] = ['Brightlane House', 'Quai Lumière', 'Showcase House'].map(idOf);
const userId = (name: string) => idOf(`${name}@brightlane.test`);

// biome-ignore lint/suspicious/noExplicitAny: each field answers something else
const ask = (name: string, field: string, args: object): any => {
  const user = local.building.get(users, userId(name));
  assert.ok(user);
  // Nothing runs the schema here: arguments aren't checked against it, and nested fields that take
  // arguments come back as functions for the test to call, such as `attendanceOccupation`.
  return answers[field]?.(args as never, { building: local.building, user });
};
const declare = (name: string, days: string[], status: string[], condoId = london) =>
  ask(name, 'setUserAttendance', { condoId, days, status });
const statusOn = (name: string, day: string, condoId = london) =>
  ask(name, 'myAttendances', { condoId, startDay: day })[0].statusList;
const countIn = (name: string, condoId: string | undefined, day: string) =>
  ask(name, 'getBuilding', { condoId }).attendanceOccupation({ startDay: day, endDay: day })[0];

/**
 * The `+ 6) % 7` counts from Monday as 0 to Sunday as 6. A Wednesday is 2, so 7 - 2 = 5 days are
 * added; a Sunday gives 1 and a Monday 7. The day is thus always after today.
 */
const nextMonday = dayAfter(today(), 7 - ((new Date(today()).getUTCDay() + 6) % 7));

test('who is on site in one building is elsewhere for the others, under one record', () => {
  // Read first and compared below, so the test doesn't depend on how many people the examples
  // already put there.
  const before = countIn('traveller', lyon, nextMonday).occupation;
  // Two statuses are the two halves of a day, one alone is the whole day.
  const [declared] = declare('traveller', [nextMonday], ['onSite', 'remote'], lyon);
  assert.deepEqual(declared.statusList, [`onSite - ${lyon}`, 'remote']);
  const [seenInLondon] = ask('occupant', 'getUsersAttendanceForDay', {
    condoId: london,
    userIds: [userId('traveller')],
    day: nextMonday,
  });
  assert.deepEqual([seenInLondon._id, seenInLondon.statusList], [declared._id, declared.statusList]);
  // Half a day on site takes a full place: the count rises by 1, not by 0.5.
  assert.equal(countIn('traveller', lyon, nextMonday).occupation, before + 1);

  const find = (condoId: string | undefined, status: string) =>
    ask('coordinator', 'userAttendanceList', { condoId, searchBy: { text: 'theo', startDay: nextMonday, status } })
      .count;
  // Lyon finds the person on site. London doesn't, but does find the same day by its remote half.
  assert.deepEqual([find(lyon, 'onSite'), find(london, 'onSite'), find(london, 'remote')], [1, 0, 1]);
  assert.deepEqual(ask('traveller', 'myAttendances', { condoId: '', startDay: nextMonday }), []);
});

test('one refused day refuses all, and nothing is kept', () => {
  // This day would be accepted with "remote". It goes first in every attempt below, so anything
  // saved before the bad day was noticed would show up in `statusOn`.
  const free = workdayFrom(1);
  // A case without a status uses "remote", so there the day itself is the reason for the refusal.
  // In the two cases on `free` it is the status: answers do contain `onSite - <id>`, but Lyon
  // can't be named in a declaration for London.
  const cases: [refused: string, day: string, status?: string[]][] = [
    ['ATTENDANCE_STATUS_NOT_ALLOWED', dayAfter(today(), 60)],
    ['ATTENDANCE_STATUS_NOT_ALLOWED', dayAfter(today(), -14)],
    ['ATTENDANCE_STATUS_NOT_ALLOWED', free, ['sick']],
    ['ATTENDANCE_STATUS_NOT_ALLOWED', free, [`onSite - ${lyon}`]],
    ['ATTENDANCE__STATUS_LOCKED', workdayFrom(14)],
  ];
  for (const [message, day, status = ['remote']] of cases) {
    assert.throws(() => declare('occupant', [free, day], status), { message });
  }
  assert.deepEqual(statusOn('occupant', free), ['undeclared']);
  assert.throws(
    () =>
      ask('occupant', 'setUserAttendance', { condoId: london, days: [free], status: ['remote'], userIdToDeclare: 'x' }),
    { message: 'ATTENDANCE_NOT_ALLOWED_TO_DECLARE' },
  );

  // With an account that begins now, yesterday lies before it, which has an error of its own,
  // unlike the day two weeks back above.
  const { createdAt } = local.building.update(users, userId('newcomer'), { createdAt: new Date() }) ?? {};
  assert.ok(createdAt);
  assert.throws(() => declare('newcomer', [dayAfter(today(), -1)], ['remote']), {
    message: 'ATTENDANCE__NO_DECLARATION_FOR_HISTORY',
  });
});

test('a building that is full takes nobody more, until somebody leaves', () => {
  // A day later than in the first test, so that the places taken there don't count here.
  const day = dayAfter(nextMonday, 1);
  declare('traveller', [day], ['onSite'], lyon);
  assert.throws(() => declare('coordinator', [day], ['remote', 'onSite'], lyon), {
    message: 'BUILDING_CAPACITY_REACHED',
  });
  // Somebody already counted can still change their day while the building is full. Only the next
  // line, with no half on site, frees the place for the coordinator.
  declare('traveller', [day], ['onSite', 'remote'], lyon);
  declare('traveller', [day], ['remote'], lyon);
  declare('coordinator', [day], ['onSite'], lyon);
});

test('each company has rules of its own, which count half days', () => {
  // The company depends on the building: the traveller belongs to one in London and to another in
  // Lyon, and so falls under different rules.
  const companyIn = (name: string, condoId = london) =>
    local.building.get(users, userId(name))?.companyByCondo?.[`${condoId}`];
  const ruleOf = (name: string, condoId = london) => {
    const companyId = companyIn(name, condoId);
    const [rule] = ask(name, 'myAttendanceConfig', { companyId }).policyRules;
    return [local.building.get(companies, companyId)?.name, rule?.periodType, rule?.blockLimitReached];
  };
  // This company has no rules, so `rule` is undefined and so are both values read from it.
  assert.deepEqual(ruleOf('occupant'), ['Aldergate Insurance', undefined, undefined]);
  assert.deepEqual(ruleOf('traveller'), ['Nordlys Energi', 'weekly', true]);
  assert.deepEqual(ruleOf('traveller', lyon), ['Pixelgarten', 'quarterly', true]);
  assert.deepEqual(ruleOf('everything', bristol), ['Pixelgarten', 'quarterly', true]);
  assert.deepEqual(ruleOf('assistant'), ['Compagnie lyonnaise de thé et de café', 'monthly', false]);

  // Asked from a Thursday, yet the answer covers the whole week from Monday to Sunday.
  const remaining = () =>
    ask('traveller', 'getRemainingDaysForUserAndPolicy', {
      policyId: 'remote-days-weekly',
      startPeriod: dayAfter(nextMonday, 3),
      userId: userId('traveller'),
    });
  const week = [0, 1, 2, 3, 4].map((place) => dayAfter(nextMonday, place));
  // Overwrites all five days first, so that nothing declared by earlier tests counts as remote.
  declare('traveller', week, ['onSite']);
  declare('traveller', week.slice(0, 1), ['remote', 'onSite']);
  // Half of Monday is remote: 2 - 0.5 = 1.5.
  assert.deepEqual(remaining(), { remainingDays: 1.5, periodStart: nextMonday, periodEnd: dayAfter(nextMonday, 6) });
  declare('traveller', week.slice(1), ['remote']);
  // Four more whole days give 1.5 - 4 = -2.5. The balance goes below zero, and the declaration is
  // still accepted.
  assert.equal(remaining().remainingDays, -2.5);
});

test('where seats count by area, the chosen one decides', () => {
  const seat = () => ask('everything', 'getUserAttendanceConfigCapacity', { condoId: bristol });
  // Nothing is chosen at first; the area comes only from the call below.
  assert.equal(seat(), undefined);
  const [, courtyard] = ask('everything', 'getUserAttendanceConfigCapacitiesOption', { condoId: bristol });
  ask('everything', 'setUserAttendanceConfigCapacity', { condoId: bristol, capacityId: courtyard._id });
  assert.equal(seat().space.label, 'Courtyard side');
  // 25 is the capacity of the chosen area. London has no such areas, so its count carries no
  // `capacityConfig`.
  assert.equal(countIn('everything', bristol, nextMonday).capacityConfig.capacity, 25);
  assert.equal(countIn('occupant', london, nextMonday).capacityConfig, undefined);
});

test("a day has the user's desk of the building, whose name others learn only if it may be told", () => {
  // Always asks about the occupant's day; `name` is the person who looks at it.
  const deskOf = (name: string) =>
    ask(name, 'getUsersAttendanceForDay', {
      condoId: london,
      userIds: [userId('occupant')],
      day: today(),
    })[0].reservation({
      condoId: london,
    });
  assert.equal(deskOf('colleague').name, 'Desk 12');
  assert.equal(ask('occupant', 'isWorkstationAvailableOnDate', { condoId: london, date: workdayFrom(1) }), true);
  assert.equal(
    ask('occupant', 'isWorkstationAvailableOnDate', { condoId: london, date: dayAfter(today(), -1) }),
    false,
  );
});

test('a typical week belongs to one person in one company', () => {
  const companyId = idOf('Nordlys Energi');
  const week = { companyId, for: { id: userId('traveller'), type: 'user' } };
  // One day is enough: the week comes back just as it was given, without the other days being
  // filled in.
  const config = [{ day: 1, status: [`onSite - ${london}`, 'remote'] }];
  ask('traveller', 'setAttendanceDefaultWeek', { ...week, config });
  assert.deepEqual(ask('traveller', 'getNewAttendanceConfig', week).defaultWeek, config);
  // The same person in another company has an empty week, not the one saved above.
  assert.deepEqual(
    ask('traveller', 'getNewAttendanceConfig', { ...week, companyId: idOf('Pixelgarten') }).defaultWeek,
    [],
  );
  assert.throws(() => ask('occupant', 'getNewAttendanceConfig', week), /yourself/);
});

test("somebody's day has their own visitors, not those of the others", () => {
  const visitsOf = (name: string) => ask(name, 'getVmVisitMyDay', { condoId: bristol, day: today() });
  // How many there are depends on the example visits for today, so only their presence is checked.
  assert.ok(visitsOf('everything').length > 0);
  // Somebody without visitors gets an empty list, not an error.
  assert.deepEqual(visitsOf('manager'), []);
});
