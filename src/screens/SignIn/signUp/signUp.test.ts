import { act, renderHook } from '@testing-library/react-native';
import { findServersAt } from '~/core/config/testing/findServersAt';
import { StatsService } from '~/core/reports';
import { provideNavigator } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { Dovralink } from '~/server/signIn';
import { startBuilding } from '../../../../building-server/startBuilding.cjs';
import { nothingEntered } from './signUpRules';
import { getDomainConfig } from './signUpService';
import { useSubmission } from './useSubmission';

let building: Awaited<ReturnType<typeof startBuilding>>;
const startSinglePageApp = jest.fn();
const push = jest.fn();
beforeAll(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  jest.spyOn(StatsService, 'addRecord').mockResolvedValue(undefined); // it would outlive the test
  building = await startBuilding();
  findServersAt(building.port);
  provideNavigator({ startSinglePageApp } as never);
  await Dovralink.init();
});
afterAll(async () => {
  await Meteor.disconnect();
  await building.stop();
});

/** The server does what the next call asks, or never hears of it, and no answer comes. */
const loseAnswer = (isDone: boolean) => {
  const call = Meteor.call.bind(Meteor);
  jest.spyOn(Meteor, 'call').mockImplementationOnce(async (...request) => {
    if (isDone) await call(...request);
    throw new Error('Disconnected');
  });
};

test('who signs up is in once there is an account, though the answer gets lost, and hears when there is none', async () => {
  const domain = await getDomainConfig();
  const widget = await (await fetch(`http://localhost:${building.port}/captcha.js`)).text();
  const captcha = /callback\]\("([^"]+)/.exec(widget)?.[1] ?? '';
  const person = { firstName: 'Bea', lastName: 'Voss', email: 'bea@brightlane.test', password: 'Looms4ever!' };
  const entries = { ...nothingEntered, ...person, captcha, buildingCodeSwitch: true, buildingCode: 'WEAVER9' };
  const { result } = await renderHook(() => useSubmission(push));
  const submit = () => act(() => result.current.submit(domain, entries));

  loseAnswer(false);
  expect(await submit()).toMatch(/./);
  expect(startSinglePageApp).not.toHaveBeenCalled();
  loseAnswer(true);
  expect(await submit()).toBeUndefined();
  expect(startSinglePageApp).toHaveBeenCalledTimes(1);
  expect(Meteor.user.profile?.firstname).toBe('Bea');
  expect(push).not.toHaveBeenCalled();
});
