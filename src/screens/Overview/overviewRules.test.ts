import { getLatestNews, getRecentActivity } from './overviewRules';

test('the three latest news show, and all activity, from the newest, whatever the order of the server', () => {
  const dates = [2, 5, 1, 4, 3].map((day) => new Date(Date.UTC(2026, 5, day)));
  const upcomingNews = dates.map((createdAt) => ({ _id: `${createdAt.getUTCDate()}`, title: '', createdAt }));
  expect(getLatestNews({ upcomingNews }).map(({ _id }) => _id)).toEqual(['5', '4', '3']);

  const entry = { module: 'info', modulePostId: '', action: 'newInformation' };
  const recentActivity = dates.map((date) => ({ ...entry, _id: `${date.getUTCDate()}`, date }));
  expect(getRecentActivity({ recentActivity }).map(({ _id }) => _id)).toEqual(['5', '4', '3', '2', '1']);
  expect([getLatestNews({}), getRecentActivity({})]).toEqual([[], []]);
});
