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
