/*
 * Checks which fields of a new message are still reported as missing, by changing single values of
 * a complete one.
 */
import type { PickedFile } from '~/server/attachments';
import { findMissing, type MessageValues } from './newMessageRules';

const photo = { path: 'cake.png', mime: 'image/png' } as PickedFile;
const complete: MessageValues = {
  condoId: 'mill',
  recipients: [{ _id: 'ada' }],
  typeId: 'question',
  detail: { _id: 'parcels', label: 'Parcels' },
  message: 'Hello',
  files: [],
};

test.each<[string, Partial<MessageValues>, boolean, string[]]>([
  ['a complete one', {}, false, []],
  ['a private one without type and detail', { typeId: null, detail: null }, true, []],
  ["the management's without them", { typeId: null, detail: null }, false, ['typeId', 'detail']],
  ['blanks alone', { message: ' \n' }, false, ['message']],
  ['blanks with a photo', { message: ' ', files: [photo] }, false, []],
  ['one for all buildings', { condoId: null, recipients: [] }, true, ['condoId', 'recipients']],
])('what a message still needs: %s', (_, changes, isPrivate, missing) => {
  // Only the keys are compared, in the order in which findMissing adds them; the texts behind them
  // may change without failing this.
  expect(Object.keys(findMissing({ ...complete, ...changes }, isPrivate))).toEqual(missing);
});
