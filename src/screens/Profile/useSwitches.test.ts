/*
 * Checks that a rejected first answer doesn't turn a switch back.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useState } from 'react';
import { useSwitches } from './useSwitches';

test('a switch stays as it was turned when only the answer got lost', async () => {
  const answer = jest.fn().mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const { result } = await renderHook(() => {
    const [known, setKnown] = useState({ forum: true });
    return useSwitches('house', known, async (_, forum) => {
      await answer();
      // Reached only when the change is sent a second time: the first answer rejects, the next one
      // resolves.
      setKnown({ forum });
    });
  });
  await act(() => result.current[1]('forum', false));
  expect(result.current[0]).toEqual({ forum: false });
});
