import { ApolloClient } from '~/server/graphql';
import type { DayStatus } from './attendanceTypes';
import { declareDays } from './declarationService';

const markedDays = { '2026-03-02': { fullday: 'remote' }, '2026-03-03': { morning: 'onSite', afternoon: 'remote' } };

test.each<[string, DayStatus, string[] | undefined]>([
  ['nothing chosen', { fullday: null }, undefined],
  ['no half chosen', { morning: null, afternoon: null }, undefined],
  ['a status that was pressed twice', { fullday: 'undeclared' }, ['undeclared']],
  ['one of the halves', { morning: 'remote' }, ['remote', 'undeclared']],
])('of several days, %s declares %p as %p', async (_, value, status) => {
  const mutate = jest.spyOn(ApolloClient.Client, 'mutate').mockReset().mockResolvedValue({});
  await declareDays('house', Object.keys(markedDays), value, markedDays);
  expect(mutate.mock.calls.map(([{ variables }]) => variables?.status)).toEqual(status ? [status] : []);
});
