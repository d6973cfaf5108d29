/*
 * Checks how the answer to a posted rating is read, and which order the user is asked to rate.
 */
import { ModalInfos, readRatingAnswer, type StoredFeedback } from './feedbackService';

const rating = { _id: 'r', rating: 4 } as StoredFeedback;
const refusal = { message: 'Refused' };

// The same 403 has two outcomes: a reason that is a record with an `_id` is the earlier rating, a
// reason in words is an error. Without an `error` code the failure counts as a general one.
test.each([
  ['a rating', rating, { stored: rating }],
  ['several', [rating], { stored: [rating] }],
  ['the rating that was there before', { ...refusal, error: 403, reason: rating }, { earlier: rating }],
  ['a refusal', { ...refusal, error: 403, reason: 'Not allowed' }, { error: 'ERROR_FEEDBACK' }],
  ['a lost connection', { message: 'Meteor not connected' }, { error: 'ERROR_OCCURED' }],
  ['nothing', undefined, { error: 'ERROR_OCCURED' }],
])('%s', (_name, answer, outcome) => {
  expect(readRatingAnswer(answer as StoredFeedback)).toEqual(outcome);
});

test('only the newest order is asked about', () => {
  const order = { payment_status: 'PAID' };
  expect(ModalInfos([{ data: [order] }])).toBe(order);
  for (const newest of [{ feedback: rating }, { payment_status: 'CANCELED' }]) {
    expect(ModalInfos([{ data: [newest, order] }])).toBeNull();
  }
  // An empty first section ends the search; the order in the second isn't considered.
  expect(ModalInfos([{ data: [] }, { data: [order] }])).toBeNull();
  expect(ModalInfos([])).toBeNull();
});
