import type { UserDocument } from '~/server/meteor/documents';
import type { OpenedEvent } from './buildingEvent';
import { getRecipients } from './participantRules';

const users: Record<string, UserDocument> = {
  me: { _id: 'me', role: 'occupant' },
  ana: { _id: 'ana', role: 'occupant' },
  desk: { _id: 'desk', role: 'manager' },
};

test.each<[string, Partial<OpenedEvent>, boolean, string[]]>([
  ['only those of one answer', { peopleMaybeGoing: ['ana'] }, false, ['MAYBE_GOING ana']],
  [
    'all of several answers',
    { peopleGoing: ['me', 'ana'], peopleNotGoing: ['leo'] },
    false,
    ['GOING ana', 'NOT_GOING leo', 'ALL ana leo'],
  ],
  ['no manager, for an occupant', { peopleGoing: ['me', 'desk'] }, false, []],
  ['anybody else, for a manager', { peopleGoing: ['me', 'desk'] }, true, ['GOING desk']],
])('a message reaches %s', (_, answers, isManager, reached) => {
  const recipients = getRecipients(answers as OpenedEvent, { userId: 'me', isManager, users });
  const described = recipients.map(({ key, userIds }) => [key.replace('EVENT_MESSAGE_', ''), ...userIds].join(' '));
  expect(described).toEqual(reached);
});
