import type { FileEntry } from '~/components/FileTile';
import { hasRecipients, joinMessages, noRecipients, readShare } from './shareRules';

const photo = (name: string): FileEntry => ({ path: name, uri: name, mime: 'image/png' });
const store = async (files: FileEntry[]) => files.map((file) => `stored ${'path' in file ? file.path : file._id}`);
const nothing = { state: false, comment: '', files: [] };
const person = { _id: 'ada' };

test.each([
  [noRecipients, true],
  [{ ...noRecipients, listToSend: { intern: false } }, false],
  [{ ...noRecipients, listToSend: { intern: false }, otherPeople: [{ people: [person], msg: '' }] }, true],
])('%j has somebody to tell: %p', (recipients, isSomebody) => {
  expect(hasRecipients(recipients)).toBe(isSomebody);
});

test('each group gets its own message, and unticked ones are told as such', async () => {
  const share = await readShare(
    {
      listToSend: { intern: true, 'role-tenant': true, 'role-guest': false, all: false },
      listMessages: {
        all: { message: 'Not yet', files: [] },
        'role-tenant': { message: '', files: [photo('tap')] },
        'role-guest': { message: 'Never sent', files: [] },
      },
      otherPeople: [{ people: [person], msg: '', files: [photo('tap')] }],
    },
    '',
    store,
  );
  expect(share).toEqual({
    intern: { ...nothing, state: true },
    declarer: nothing,
    all: { ...nothing, comment: 'Not yet' },
    custom: [{ users: ['ada'], state: true, comment: '', files: ['stored tap'] }],
    tenant: { state: true, comment: 'Attachment(s)', files: ['stored tap'] },
  });
});

test('whoever has reported an incident is told that it is accepted, ticked or not', async () => {
  const { declarer } = await readShare(noRecipients, 'validation', store);
  expect(declarer).toEqual({ ...nothing, state: true });
});

test('several messages are read as one, from the first to the last', () => {
  const written = [
    { message: 'b', files: [] },
    { message: '', files: [photo('tap')] },
    { message: 'a', files: [] },
  ];
  expect(joinMessages(written)).toEqual({ message: 'a  b', files: [photo('tap')] });
});
