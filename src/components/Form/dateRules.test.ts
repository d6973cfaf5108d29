import { CondoTz } from '~/core/buildings/CondoTz';
import { createDovraDate } from '~/core/dates';
import { type DateRules, getCorrection, getPicked } from './dateRules';

afterEach(() => jest.useRealTimers());

const [today, tomorrow] = ['2024-07-01', '2024-07-02'];

describe.each(['Europe/Paris', 'America/New_York', 'Asia/Kolkata'])('in %s', (zone) => {
  const setClock = (time: string) => {
    CondoTz.instance.setTZ(zone);
    jest.useFakeTimers({ now: createDovraDate(today, time).valueOf() });
  };

  test.each<[string, string, DateRules, string | undefined]>([
    ['10:07', '10:10', { mode: 'time', day: today }, '10:15'],
    ['10:07', '10:15', { mode: 'time', day: today }, undefined],
    ['10:07', '08:00', { mode: 'time', day: tomorrow }, undefined],
    ['10:07', '11:10', { mode: 'time', day: today, start: '11:00' }, '11:15'],
    ['10:07', '11:10', { mode: 'time', day: today, start: '11:00', minInterval: 30 }, '11:30'],
    ['10:07', '2024-06-30', { mode: 'date' }, today],
    ['10:07', today, { mode: 'date' }, undefined],
    ['23:40', today, { mode: 'date' }, tomorrow],
    ['10:07', '', { mode: 'time', day: today }, undefined],
  ])('at %s, %p with %j is moved to %p', (clock, text, rules, corrected) => {
    setClock(clock);
    expect(getCorrection(text, rules)).toBe(corrected);
  });

  test.each<[string, DateRules, string]>([
    ['23:45', { mode: 'time', day: today, maxHour: '23:30' }, '23:30'],
    ['22:45', { mode: 'time', day: today, maxHour: '23:30' }, '22:45'],
    ['23:45', { mode: 'date' }, today],
  ])('%s picked with %j is stored as %p', (time, rules, text) => {
    setClock('10:00');
    expect(getPicked(createDovraDate(today, time).toDate(), rules)).toBe(text);
  });
});
