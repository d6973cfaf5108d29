import { filter, firstValueFrom } from 'rxjs';
import { startBuilding } from '../../building-server/startBuilding.cjs';
import { openApplication } from './graphql/testing/application';

let application: Awaited<ReturnType<typeof openApplication>>;
let companyService: typeof import('./companyService').companyService;
let changeToCondo: typeof import('~/core/buildings').changeToCondo;
beforeAll(async () => {
  application = await openApplication(await startBuilding());
  ({ companyService } = require('./companyService'));
  ({ changeToCondo } = require('~/core/buildings'));
});
afterAll(() => application.close());

const signIn = async (email: string) => {
  await application.signIn(email);
  await application.Meteor.subscribe('default').wait();
  companyService.init();
  return application.Meteor.user;
};
const nextCompany = (isNext: (companyId: unknown) => boolean) =>
  firstValueFrom(companyService.watchCurrent().pipe(filter(isNext)));

test('the company follows the selected building, and is forgotten with the user', async () => {
  const { condos = [], companyByCondo = {} } = await signIn('traveller@brightlane.test');
  expect(companyService.getCurrent()).toBeUndefined();
  for (const condoId of condos) {
    changeToCondo(condoId);
    expect(await nextCompany((companyId) => companyId === companyByCondo[condoId])).toBeTruthy();
  }
  companyService.init();
  changeToCondo(null);
  expect(companyService.getCurrent()).toBeNull();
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
