import { render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { chooseDuration, durationChoices } from '../searchCriteria';
import { PeriodFilter } from './PeriodFilter';

beforeEach(() => jest.useFakeTimers());

test.each([
  [{}, 1],
  [chooseDuration(durationChoices.wholeDay), 0],
  [chooseDuration(durationChoices.morning), 0],
])('a start this morning, with %p: its time has passed %d times', async (chosen, expected) => {
  const criteria = { startDate: new Date(2026, 3, 2, 0), endDate: new Date(2040, 3, 2), ...chosen };
  const now = new Date(2026, 3, 2, 9);
  await render(<PeriodFilter haveHalfDay {...{ criteria, now }} scroll={createRef()} onChange={() => {}} />);
  expect(screen.queryAllByText('This time is in the past')).toHaveLength(expected);
});

test.each([
  [1, true, 1],
  [1, false, 0],
  [2, true, 0],
])('all day on the %d April, on the 2nd: with a word for past days %p, it is said %d times', async (...row) => {
  const [day, tellsPastDay, expected] = row;
  const criteria = { startDate: new Date(2026, 3, day, 17), ...chooseDuration(durationChoices.wholeDay) };
  const now = new Date(2026, 3, 2, 9);
  await render(
    <PeriodFilter haveHalfDay {...{ criteria, now, tellsPastDay }} scroll={createRef()} onChange={() => {}} />,
  );
  expect(screen.queryAllByText('This date is in the past')).toHaveLength(expected);
});
