import { dayStringAddMonth, getBuildingDay } from '~/core/dates';
import { startSessionServices } from '~/server/session/services';
import { openApplication } from '~/testing/openApplication';
import { CalendarService } from './CalendarService';
import { type VisitFilter, VisitList } from './VisitList';

let application: Awaited<ReturnType<typeof openApplication>>;
let lyon = '';
beforeAll(async () => {
  application = await openApplication();
  await application.signIn('manager@brightlane.test');
  lyon = application.Meteor.user.condos?.[2] ?? '';
});
afterAll(() => application.close());

const today = getBuildingDay();
const closings: (() => void)[] = [];
afterEach(() => {
  for (const close of closings.splice(0)) close();
});

const open = (filter: Partial<VisitFilter> = {}, condoId = lyon) => {
  const list = new VisitList(condoId, { startDate: today, ...filter });
  closings.push(list.open());
  return { list, keys: () => list.state.items.map(({ key }) => key) };
};
const readAll = async (list: VisitList) => {
  while (list.state.hasMore) await list.loadNextPage();
  return list.state.items;
};
const until = async (isTrue: () => unknown) => {
  while (!isTrue()) await new Promise((resolve) => setTimeout(resolve, 10));
};

test('pages follow one another from the day on, nothing twice, and each visit gets its status', async () => {
  const { list, keys } = open();
  await list.loadNextPage();
  expect(keys()).toHaveLength(20);
  const items = await readAll(list);
  const days = items.map(({ date }) => date);
  expect(days).toEqual([...days].sort());
  expect(days[0]).toBe(today);
  expect(days.some((day) => day === `${dayStringAddMonth(today).slice(0, 7)}-01`)).toBe(true);
  expect(new Set(keys()).size).toBe(items.length);
  await until(() => list.state.items.every(({ status }) => status !== undefined));
  expect(list.state.items.find(({ status }) => status)).toMatchObject({ date: today, status: { status: 'checkedIn' } });
});

test('what was deleted stays away from every list, until the server is asked again', async () => {
  const { list, keys } = open({ text: 'DVORAK' });
  const [first, second, third] = await readAll(list);
  if (!first || !second || !third) throw new Error('A series was expected');
  const all = keys();
  CalendarService.removeVisit(first, 'current');
  expect(keys()).toEqual(all.slice(1));
  CalendarService.removeVisit(third, 'upcoming');
  expect(keys()).toEqual([second.key]);

  list.show({ startDate: today });
  await readAll(list);
  expect(keys().filter((key) => all.includes(key))).toEqual([second.key]);
  const own = open({ visitorId: first.visitor?._id });
  await list.refetch();
  await readAll(own.list);
  expect(own.keys()).toEqual(all);
});

test('a list that is opened again shows what is known until the server has answered', async () => {
  await readAll(open().list);
  const { list, keys } = open();
  const known = keys();
  expect(known.length).toBeGreaterThan(0);
  await list.loadNextPage();
  expect(keys().slice(0, known.length)).toEqual(known);
});

test('after a lost connection an open list shows who has come meanwhile', async () => {
  const { list } = open();
  await list.loadNextPage();
  const find = (key?: string) => list.state.items.find((visit) => visit.key === key);
  const expected = list.state.items.find(({ date, status }) => date === today && !status);
  const ask = await application.signInElsewhere('manager@brightlane.test');
  await ask(
    'mutation ($id: ID!, $day: DayString!) { setVmVisitStatus(visitViewId: $id, day: $day, status: checkedIn) { _id } }',
    { id: expected?._id, day: today },
  );
  startSessionServices();
  await until(() => find(expected?.key)?.status?.status === 'checkedIn');
});

test('a status limits the list to one day, and a refusal is no empty list', async () => {
  const onSite = await readAll(open({ status: 'onSite' }).list);
  expect(onSite.map(({ date, status }) => [date, status?.source])).toEqual([[today, 'kiosk']]);
  expect(await readAll(open({ status: 'checkedOut' }).list)).toEqual([]);

  const silent = jest.spyOn(console, 'warn').mockReturnValue();
  const { list } = open({}, 'elsewhere');
  await list.loadNextPage();
  expect(list.state).toMatchObject({ hasFailed: true, hasMore: true, empty: false });
  silent.mockRestore();
});
