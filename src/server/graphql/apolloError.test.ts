/*
 * Pins down which text `handleApolloError` makes of a failure: a table pairs failures with the
 * text expected, and two further tests cover the developers' flag and the toast. They share one
 * mocked configuration, so a test that changes its flag has to set it back.
 */
import { CombinedGraphQLErrors } from '@apollo/client';
import { t } from '~/translations';
import { handleApolloError } from './apolloError';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory name outer variables that begin
 * with `mock`. The inner arrow reads this one only when `appConfig` is called.
 */
const mockConfig = { isDevelopement: false };
jest.mock('~/core/config', () => ({ appConfig: () => mockConfig }));

const failure = (...errors: [message: string, code?: string][]) =>
  new CombinedGraphQLErrors({ errors: errors.map(([message, code]) => ({ message, extensions: { code } })) });

// In 'a later error' neither '?' is known, so the code of the second error decides. Plain objects
// inherit `constructor`, so a lookup that doesn't ask for own keys would find a function there.
test.each([
  ['a known message', failure(['token_expired']), t('AUTH__VALIDATION_TOKEN_EXPIRED')],
  ['a known code', failure(['No place', 'PARKING__NO_SPOT_AVAILABLE']), t('PARKING__NO_SPOT_AVAILABLE')],
  ['the message before the code', failure(['token_expired', 'FORBIDDEN']), t('AUTH__VALIDATION_TOKEN_EXPIRED')],
  ['a later error', failure(['?', '?'], ['', 'PARKING__NO_SPOT_AVAILABLE']), t('PARKING__NO_SPOT_AVAILABLE')],
  ['a generic code', failure(['Stack trace', 'FORBIDDEN']), t('ERROR_OCCURED')],
  ['an integration', failure(['VM__INTEGRATION_X'], ['token_expired']), t('VM__INTEGRATION_ERROR')],
  ['nothing known', failure(['The lift is full', 'LIFT']), 'The lift is full'],
  ['the name of an inherited member', failure(['constructor']), 'constructor'],
  ['no errors of the server', new Error('aborted'), t('ERROR_OCCURED')],
])('%s is told', (_, error, text) => {
  expect(handleApolloError(error)).toBe(text);
});

test('developers see the generic errors as the server wrote them', () => {
  mockConfig.isDevelopement = true;
  expect(handleApolloError(failure(['Stack trace', 'FORBIDDEN']))).toBe('Stack trace');
  mockConfig.isDevelopement = false;
});

test('the toast shows the text, when there is one', () => {
  const show = jest.fn();
  expect(handleApolloError(failure(['The lift is full']), { current: { show } })).toBe('The lift is full');
  expect(show).toHaveBeenCalledWith({ type: 'error', text: 'The lift is full' });
  expect(() => handleApolloError(failure(['The lift is full']), { current: null })).not.toThrow();
});
