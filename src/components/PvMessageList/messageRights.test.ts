import { getAllowedActions, type MessageRights, type OwnMessageRule } from './messageRights';
import type { ThreadMessage } from './types';

const now = new Date();
const message = (_id: string, userId: string, text = 'Hello'): ThreadMessage => ({
  _id,
  userId,
  text,
  createdAt: now,
  updatedAt: now,
});
const own = message('1', 'me');
const others = message('2', 'you');
const all = { canEditMessage: true, canDeleteOwnMessage: true, canDeleteMessage: true };

test.each<[string, ThreadMessage, MessageRights, boolean, string]>([
  ['my own', own, { canEditMessage: true, canDeleteOwnMessage: true }, true, 'Copy Edit Delete'],
  ['my own that I may not change', own, {}, true, 'Copy'],
  [
    'my own, by a rule',
    own,
    { ...all, canDeleteMessage: false, canDeleteOwnMessage: () => ({ canEdit: true, canDelete: false }) },
    true,
    'Copy Edit',
  ],
  ["another's", others, { canEditMessage: true, canDeleteOwnMessage: true }, true, 'Copy'],
  ["another's, where I may delete any", others, all, true, 'Copy Delete'],
  ['any, without the right to write', own, all, false, 'Copy'],
  ['one without a text', message('3', 'you', ''), {}, true, ''],
])('%s', (_name, pressed, rights, canWrite, allowed) => {
  const { canCopy, canEdit, canDelete } = getAllowedActions(pressed, rights, { userId: 'me', canWrite, shown: [] });
  expect([canCopy && 'Copy', canEdit && 'Edit', canDelete && 'Delete'].filter(Boolean).join(' ')).toBe(allowed);
});

test("a rule is told where among the user's own messages one stands", () => {
  const rule = jest.fn<ReturnType<OwnMessageRule>, Parameters<OwnMessageRule>>(() => ({
    canEdit: true,
    canDelete: true,
  }));
  const shown = [others, own, message('3', 'me'), message('4', 'me'), message('5', 'you')];
  const situation = { userId: 'me', canWrite: true, shown };
  for (const pressed of shown) getAllowedActions(pressed, { canDeleteOwnMessage: rule }, situation);
  expect(rule.mock.calls.map(([{ _id }, ...place]) => [_id, ...place])).toEqual([
    ['1', 1, false, true],
    ['3', 2, false, false],
    ['4', 3, true, false],
  ]);
});
