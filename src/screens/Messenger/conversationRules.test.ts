/*
 * Checks who may write, which options a conversation offers, where a group of messages ends, and
 * how dates and times are worded. The tables start from a neutral base object and change only the
 * fields that a case is about, so a row shows what decides its result. The part about dates runs
 * with a frozen clock, as its wording depends on the present moment.
 */
import { readDate } from '~/core/dates';
import { t } from '~/translations';
import type { ConversationMessage } from './conversation';
import { canWrite, endsGroup, getConversationOptions } from './conversationRules';
import { parseDate, parseTime } from './messageDateHelpers';

/**
 * With all rights off, a row has to grant the very right it relies on, so a result can't come from
 * another one.
 */
const none = { canReplyAsManager: false, writeToResident: false, writeToManager: false };

test.each([
  ['an occupant to a neighbour', { target: 'occupant', writeToResident: true }, true],
  ['an occupant to the managers', { target: 'manager', writeToManager: true }, true],
  ['an occupant without that very right', { target: 'manager', writeToResident: true }, false],
  ['an occupant who starts one with the council', { target: 'Gardien', writeToResident: true }, false],
  ['a manager to an occupant', { isManager: true, target: 'occupant', writeToResident: true }, true],
  ['a manager who may only look on', { isManager: true, target: 'manager', writeToManager: true }, false],
  ['a manager who may answer all', { isManager: true, target: 'manager', canReplyAsManager: true }, true],
  ['a manager in a private conversation', { isManager: true, target: 'manager', isGlobal: true }, true],
  ['anybody to nobody', { canReplyAsManager: true, isManager: true }, false],
])('%s may write or not', (_, writer, may) => {
  expect(canWrite({ isManager: false, ...none, ...writer })).toBe(may);
});

/**
 * Two neighbours with nothing special between them; unchanged, this gives 'add block'.
 */
const pair = {
  isManager: false,
  canReplyAsManager: false,
  isEnabled: true,
  isBlockedByMe: false,
  isBot: false,
  isRequest: false,
  toManager: false,
  isPrivate: false,
  otherCount: 1,
};

test.each([
  ['two neighbours', {}, 'add block'],
  ['somebody whom the user has blocked', { isBlockedByMe: true }, 'unblock'],
  ['somebody who has blocked the user', { isEnabled: false }, ''],
  ['a group', { otherCount: 2 }, 'add rename'],
  ['a request', { isRequest: true, toManager: true, otherCount: 0 }, 'add'],
  ['the bot', { isBot: true, otherCount: 0 }, ''],
  ['a manager who looks on', { isManager: true, toManager: true }, ''],
  ['a manager in private', { isManager: true, toManager: true, isPrivate: true, canReplyAsManager: true }, 'add block'],
])('what %s can do with the conversation', (_, situation, options) => {
  // Joining makes the order count too, and an empty list becomes an empty text.
  expect(getConversationOptions({ ...pair, ...situation }).join(' ')).toBe(options);
});

/**
 * Months count from zero, so 5 is June.
 */
const noon = new Date(2026, 5, 3, 12);
const write = (userId: string, createdAt: Date): ConversationMessage => ({
  _id: `${createdAt}`,
  userId,
  createdAt,
  updatedAt: createdAt,
});

test.each([
  ['another of the same person within a minute', 'ada', 59, false],
  ['another later', 'ada', 61, true],
  ["somebody else's", 'ben', 1, true],
  ['one on the next day', 'ada', 59, true, new Date(2026, 5, 3, 23, 59, 30)],
])('a group of messages ends before %s', (_, userId, seconds, ends, first = noon) => {
  // 59 seconds stay within the limit of 60,000 ms and 61 exceed it. From 23:59:30, 59 seconds lead
  // to 00:00:29 of the next day, which ends the group although the minute isn't over.
  const newer = write(userId, new Date(first.getTime() + Number(seconds) * 1000));
  expect(endsGroup(write('ada', first), newer)).toBe(ends);
});

describe('on a Wednesday at noon', () => {
  // Faking the timers with `now` also fixes Date, so the expected texts don't depend on the day of
  // the run.
  beforeEach(() => jest.useFakeTimers({ now: noon }));
  afterEach(() => jest.useRealTimers());
  const hoursAgo = (hours: number) => readDate(noon.getTime() - hours * 3_600_000);

  test.each([
    [20, t('TODAY')],
    [30, 'Yesterday at 6:00 AM'],
    [72, 'Sunday at 12:00 PM'],
    [24 * 7 - 1, 'May 27, 2026'],
    [24 * 30, 'May 4, 2026'],
    [24 * 365, '06/03/25'],
  ])('what was written %d hours ago stands under "%s"', (hours, heading) => {
    // 20 hours make no whole day, so the heading is today's although it was Tuesday. 167 hours
    // lead to 1 PM on May 27, seven calendar days back, which is no longer near, so the full date
    // is used. 365 days fall into another year and get the numeric form.
    expect(parseDate(hoursAgo(hours))).toBe(heading);
  });

  test.each([
    [2, '2 hours ago'],
    [-0.1, 'a few seconds ago'],
    [30, '6:00 AM'],
  ])('what was written %d hours ago is said to be from %s', (hours, time) => {
    // -0.1 hours lie six minutes ahead; such a time is replaced by one five seconds ago, so it
    // never reads as the future.
    expect(parseTime(hoursAgo(hours))).toBe(time);
  });
});
