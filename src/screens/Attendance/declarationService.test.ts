import { ApolloClient } from '~/server/graphql';
import { defaultMarkedDay } from './attendanceRules';
import type { DayStatus } from './attendanceTypes';
import { declareDays } from './declarationService';

test.each<[string, DayStatus, string[] | undefined]>([
  ['nothing chosen', { fullday: null }, undefined],
  ['no half chosen', { morning: null, afternoon: null }, undefined],
  ['a status that was pressed twice', { fullday: 'undeclared' }, ['undeclared']],
  ['one of the halves', { morning: 'remote' }, ['remote', 'undeclared']],
])('of several days, %s declares %p as %p', async (_, value, status) => {
  const mutate = jest.spyOn(ApolloClient.Client, 'mutate').mockReset().mockResolvedValue({});
  await declareDays('house', ['2026-03-02', '2026-03-03'], value, defaultMarkedDay);
  expect(mutate.mock.calls.map(([{ variables }]) => variables?.status)).toEqual(status ? [status] : []);
});

test('a declaration whose answer got lost is sent again', async () => {
  const mutate = jest.spyOn(ApolloClient.Client, 'mutate').mockReset().mockResolvedValue({});
  mutate.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  expect(await declareDays('house', ['2026-03-02'], { fullday: 'remote' }, defaultMarkedDay)).toBeNull();
  expect(mutate).toHaveBeenCalledTimes(2);
});
