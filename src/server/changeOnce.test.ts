import { createMerger } from '~/core/values/merge';
import { createChanger } from './changeOnce';

test('after a lost answer the user can take a change back, and others keep theirs', async () => {
  jest.spyOn(console, 'warn').mockReturnValueOnce(); // nor can the server be asked
  const opened = { time: '10:00', note: '' };
  let stored = { _id: 'visit', ...opened };
  let isCutOff = true;
  const merge = createMerger(opened);
  const answer = <Answer>(found: Answer) => (isCutOff ? Promise.reject(new Error('Disconnected')) : found);
  const change = createChanger<typeof stored, typeof opened>(stored, {
    merge: async (_, values) => merge(values, { time: stored.time, note: stored.note }),
    async send(_, values) {
      stored = { ...stored, ...values };
      return answer(stored);
    },
    look: async ({ time }) => answer([stored].filter((visit) => visit.time === time)),
  });
  await expect(change({ time: '11:00', note: '' })).rejects.toThrow('MAYBE_SENT');
  isCutOff = false;
  stored.note = 'Theirs';
  expect(await change(opened)).toMatchObject({ time: '10:00', note: 'Theirs' });
});
