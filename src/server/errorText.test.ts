/*
 * Puts one failure per row through `getErrorText` and compares the text. 'Not sent' is the
 * fallback handed in, so a row that expects it holds a failure with nothing in it worth telling
 * the user.
 */
import { CombinedGraphQLErrors } from '@apollo/client';
import { t } from '~/translations';
import { getErrorText } from './errorText';
import { MeteorError } from './meteor/connection/Calls';

const refusal = (reason?: unknown, error = 403) =>
  new MeteorError({ error, reason } as ConstructorParameters<typeof MeteorError>[0]);

// Two rows share the number 404: 'Event not found' counts as gone, but a reason that starts with
// 'Method ' doesn't, and ends at the fallback. With GraphQL a translated key wins over the
// NOT_FOUND code, because its text then differs from the raw message.
test.each([
  ['a sentence', refusal('Email already exists.'), 'Email already exists.'],
  ['a key', refusal('BAD_PASSWORD'), t('BAD_PASSWORD')],
  ['a record', refusal({ _id: 'earlier' }), 'Not sent'],
  ['no reason', refusal(), 'Not sent'],
  ['a fault of the server', refusal('Internal server error'), 'Not sent'],
  ['a lost connection', new Error('Disconnected'), 'Not sent'],
  [
    'a refusal by GraphQL',
    new CombinedGraphQLErrors({ errors: [{ message: 'The lift is full' }] }),
    'The lift is full',
  ],
  ['something gone', refusal('Event not found', 404), t('NOT_FOUND_SUBTITLE')],
  ['a method that isn’t there', refusal("Method 'x' not found", 404), 'Not sent'],
  [
    'something gone by GraphQL',
    new CombinedGraphQLErrors({ errors: [{ message: 'No such booking', extensions: { code: 'NOT_FOUND' } }] }),
    t('NOT_FOUND_SUBTITLE'),
  ],
  [
    'a key by GraphQL',
    new CombinedGraphQLErrors({
      errors: [{ message: 'PARKING__NO_SPOT_AVAILABLE', extensions: { code: 'NOT_FOUND' } }],
    }),
    t('PARKING__NO_SPOT_AVAILABLE'),
  ],
  ['a fault of GraphQL', new CombinedGraphQLErrors({ errors: [{ message: 'INTERNAL_SERVER_ERROR' }] }), 'Not sent'],
])('%s is told', (_, error, text) => {
  expect(getErrorText(error, 'Not sent')).toBe(text);
});
