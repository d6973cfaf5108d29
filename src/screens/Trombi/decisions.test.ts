import type { UserDocument } from '~/server/meteor/documents';
import { readNewest } from '~/server/pagedPublications';
import { openApplication } from '~/testing/openApplication';
import { t } from '~/translations';
import { createAcceptance, createRefusal, explainDecision } from './decisions';

const listWaiting = (condoId: string) =>
  readNewest('users', {
    subscription: 'manager-user-list',
    condoId,
    pageSize: 20,
    filterCriteria: { activeList: false, userType: 'occupant' },
  });

test.each([
  ['let in', (user: UserDocument, condoId: string) => createAcceptance()(user, condoId)],
  ['refused', (user: UserDocument, condoId: string) => createRefusal()(user, [condoId], condoId)],
])('whoever was %s is so, although the answer got lost', async (_how, decide) => {
  jest.spyOn(console, 'warn').mockReturnValue();
  const application = await openApplication();
  const { Meteor } = application;
  await application.signIn('manager@brightlane.test');
  const condoId = Meteor.user.condos?.[0] ?? '';
  const waiting = await listWaiting(condoId);
  const call = Meteor.call.bind(Meteor);
  const answer = jest.spyOn(Meteor, 'call');
  for (const user of waiting) {
    answer.mockRejectedValueOnce(new Error('Disconnected')); // it has never arrived
    await expect(decide(user, condoId)).rejects.toThrow('Disconnected');
    answer.mockImplementationOnce(async (...request) => {
      await call(...request);
      throw new Error('Disconnected');
    });
    expect(await decide(user, condoId)).toBe(user._id);
    // For whoever still saw them wait, it has changed.
    const late = await decide(user, condoId).catch((failure) => explainDecision(failure, user, [condoId]));
    expect(late).toBe(t('CHANGED_MEANWHILE'));
  }
  expect(waiting).not.toEqual([]);
  expect(await listWaiting(condoId)).toEqual([]);
  await application.close();
});
