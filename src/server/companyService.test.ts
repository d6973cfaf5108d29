/*
 * Runs the company service and its two Meteor calls against one application that stays open for
 * the whole file. The tests share that application and the single exported service, so a sign-in,
 * a selected building or a running subscription carries over from one test to the next. That is
 * why signing in begins with a new `init`, and why the service is unloaded within each test that
 * signs in.
 */
import { filter, firstValueFrom } from 'rxjs';
import { changeToCondo } from '~/core/buildings';
import { openApplication } from '~/testing/openApplication';
import { companyService, getTabAndCredits, validatePromoCode } from './companyService';

let application: Awaited<ReturnType<typeof openApplication>>;
beforeAll(async () => {
  application = await openApplication();
});
afterAll(() => application.close());

const signIn = async (email: string) => {
  await application.signIn(email);
  await application.Meteor.subscribe('default').wait();
  companyService.init();
  return application.Meteor.user;
};
/**
 * The stream replays its current value, so a fitting company that is already there resolves this
 * at once; otherwise it waits for the next one that fits.
 */
const nextCompany = (isNext: (companyId: unknown) => boolean) =>
  firstValueFrom(companyService.watchCurrent().pipe(filter(isNext)));

test('the company follows the selected building, and is forgotten with the user', async () => {
  const { condos = [], companyByCondo = {} } = await signIn('traveller@brightlane.test');
  expect(companyService.getCurrent()).toBeUndefined();
  for (const condoId of condos) {
    changeToCondo(condoId);
    // `switchMap` starts each building with undefined, so the former building's company is gone
    // before the new answer comes.
    expect(companyService.getCurrent()).toBeUndefined();
    expect(await nextCompany((companyId) => companyId === companyByCondo[condoId])).toBeTruthy();
  }
  // A second `init` drops the first subscription instead of adding another. Without a building the
  // answer is null straight away, with no query.
  companyService.init();
  changeToCondo(null);
  expect(companyService.getCurrent()).toBeNull();
  // An id that is passed in doesn't depend on the selection, which is null by now.
  expect(await companyService.get(condos[0])).toBe(companyByCondo[condos[0] ?? '']);

  companyService.unload();
  expect(companyService.getCurrent()).toBeUndefined();
});

test('somebody without a company has none, which is not the same as not yet known', async () => {
  const { condos = [] } = await signIn('manager@brightlane.test');
  changeToCondo(condos[0] ?? '');
  expect(await nextCompany((companyId) => companyId !== undefined)).toBeNull();
  companyService.unload();
});

test('a server that answers null knows no company, and takes nobody out of the application', async () => {
  const { condos = [] } = await signIn('traveller@brightlane.test');
  // Makes a new response for each request, since a body can be read only once.
  const answer = async () => new Response('{"data":null}', { headers: { 'content-type': 'application/json' } });
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(answer);
  companyService.unload();
  expect(await firstValueFrom(companyService.watch(condos[0] ?? ''))).toBeNull();
  expect(await companyService.get(condos[0])).toBeNull();
  fetch.mockRestore();
});

test('means and codes are asked for by building, item and day; a check that fails leaves the code out', async () => {
  const means = { credits: 12, tab: 80, creditsValues: { creditValue: '10', euroValue: 1 } };
  const call = jest.spyOn(application.Meteor, 'call').mockResolvedValueOnce(means);
  const day = { year: 2026, month: 3, day: 5 };
  expect(await getTabAndCredits('condo', 'desk', day)).toBe(means);
  expect(call).toHaveBeenLastCalledWith('companies-get-tab-and-credits-for-resource', 'condo', 'desk', null, day);
  // From here on each call rejects: the code check turns that into null, while the means pass the
  // rejection on to the caller.
  call.mockRejectedValue(new Error('refused'));
  expect(await validatePromoCode('condo', 'desk', 'SPRING')).toBeNull();
  expect(call).toHaveBeenLastCalledWith('companies-validate-promo-code', 'condo', 'desk', 'SPRING');
  await expect(getTabAndCredits('condo', 'desk')).rejects.toThrow('refused');
  call.mockRestore();
});
