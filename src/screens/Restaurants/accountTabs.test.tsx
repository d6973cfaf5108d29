import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BuildInfo } from '~/core/config';
import { Meteor } from '~/server/meteor';
import { MeteorError } from '~/server/meteor/connection/Calls';
import { t } from '~/translations';
import type { Operator } from './operators';
import RIEBalance from './RIEBalance';
import SerenestBalanceScreen from './SerenestBalanceScreen';

jest.mock('react-native-webview', () => ({ WebView: 'WebPage' }));

const call = jest.spyOn(Meteor, 'call');
jest.spyOn(console, 'warn').mockReturnValue(); // of what can't be read

const open = (subName: Operator, answers: Record<string, unknown>) => {
  call.mockImplementation(async (method) => {
    if (method in answers) return answers[method] as never;
    throw new Error('The operator is away');
  });
  const Tab = subName === 'serenest' ? SerenestBalanceScreen : RIEBalance;
  return render(<Tab account={{ subName, condoId: 'condo' }} componentId="tab" />);
};

const badge = { 'RIE-get-user-badge': {} };
const [form, failure, topUp] = [t('ADD_BADGE'), t('ERROR_OCCURED'), t('TOP_UP_BALANCE')];
const history = { 'RIE-get-user-balance-history': [] };

test.each<[string, Operator, Record<string, unknown>, string[]]>([
  ['an operator that is away', 'sodexo', {}, [form, failure]],
  ['no badge', 'sodexo', { 'RIE-get-user-badge': null }, [form]],
  ['a balance that can’t be read', 'sodexo', badge, ['0.00 €', topUp, failure]],
  ['a balance written as a text', 'sodexo', { ...badge, 'RIE-get-user-balance': '12.5' }, ['12.50 €', topUp]],
  ['nothing left at serenest', 'serenest', { ...badge, ...history, 'RIE-get-user-balance': 0 }, ['€0.00', topUp]],
  ['an unknown balance at serenest', 'serenest', { ...badge, ...history }, [topUp, failure]],
])('%s', async (_, operator, answers, expected) => {
  await open(operator, answers);
  await screen.findByText(expected[0] ?? '');
  const shown = [form, '0.00 €', '12.50 €', '€0.00', topUp, failure].filter((text) => screen.queryByText(text));
  expect(shown).toEqual(expected);
});

test.each([
  [20000, 'BADGE_ERROR_WRONG_DATA'],
  [500, 'BADGE_ERROR'],
] as const)('a refusal with the code %i tells %s', async (code, key) => {
  await open('serenest', { 'RIE-get-user-badge': null });
  await fireEvent.changeText(await screen.findByLabelText(t('ENTER_YOUR_BADGE')), ' 42 ');
  call.mockRejectedValueOnce(new MeteorError({ error: code }));
  await fireEvent.press(screen.getByText(form));
  expect(await screen.findByText(t(key))).toBeOnTheScreen();
  expect(call).toHaveBeenCalledWith('RIE-set-user-badge', 'serenest', 'condo', '', ' 42 ');
  expect(screen.getByLabelText(t('ENTER_YOUR_BADGE'))).toHaveDisplayValue(' 42 ');
});

test('a badge is linked though the answer gets lost', async () => {
  const answers: Record<string, unknown> = { ...history, 'RIE-get-user-badge': null, 'RIE-get-user-balance': 0 };
  await open('serenest', answers);
  await fireEvent.changeText(await screen.findByLabelText(t('ENTER_YOUR_BADGE')), '42');
  call.mockImplementationOnce(async () => {
    Object.assign(answers, badge);
    throw new Error('Disconnected');
  });
  await fireEvent.press(screen.getByText(form));
  expect(await screen.findByText(topUp)).toBeOnTheScreen();
});

test('a login at the operator that has ended begins anew', async () => {
  jest.spyOn(BuildInfo, 'DOMAIN', 'get').mockReturnValue('building.example');
  const answers: Record<string, unknown> = { 'RIE-get-login-link': 'https://exalt.example', 'RIE-get-user-balance': 3 };
  await open('exalt', answers);
  const findPage = () => screen.root?.queryAll(({ type }) => type === 'WebPage')[0];
  const url = 'https://building.example/external-authentification/#access_token=abc';
  await waitFor(() => expect(findPage()).toBeTruthy());
  call.mockRejectedValueOnce(new MeteorError({ error: 401 }));
  await act(async () => findPage()?.props.onNavigationStateChange({ url }));
  await fireEvent.press(await screen.findByText(t('RETRY')));
  await waitFor(() => expect(findPage()).toBeTruthy());
});
