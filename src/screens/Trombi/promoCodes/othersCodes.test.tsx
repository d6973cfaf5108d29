import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getSelectedCondoId } from '~/core/buildings';
import { openAlert } from '~/platform/alerts';
import { Meteor } from '~/server/meteor';
import { openScreen } from '~/testing/openScreen';
import { createPromoCode } from './promoCodeRules';
import { readPromoCodes, savePromoCodes } from './promoCodesService';

jest.mock('~/platform/alerts', () => ({ openAlert: jest.fn() }));

test('codes that somebody else adds meanwhile stay when one is changed, and a name that both took is told', async () => {
  await openScreen('trombi.createPromo', {}, 'manager@brightlane.test');
  const [first] = await screen.findAllByLabelText(/^Promo code/);
  const condoId = getSelectedCondoId() ?? '';
  const names = async () => (await readPromoCodes(condoId)).map(({ name }) => name);
  const stored = await readPromoCodes(condoId);
  const add = (name: string) => ({ ...createPromoCode(condoId), name, active: false });
  await act(() => savePromoCodes([...stored, add('THEIRS')], condoId));

  if (!first) throw new Error('There is no code to change');
  await fireEvent.changeText(first, 'THEIRS');
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(await screen.findAllByText('Another code has this name')).toHaveLength(2);
  const [again] = screen.getAllByLabelText(/^Promo code/);
  if (!again) throw new Error('The codes are gone');
  await fireEvent.changeText(again, 'MINE');
  await fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save' })).toBeNull());
  expect(await names()).toEqual(['MINE', ...stored.slice(1).map(({ name }) => name), 'THEIRS']);
});

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/** Adds a code that isn't active, and so may be unfinished. */
const addUnfinished = async () => {
  await press('Add another promo code');
  await fireEvent.press(screen.getAllByRole('switch').at(-1) as never);
};
const saveWithoutAnswer = async () => {
  const call = Meteor.call.bind(Meteor);
  const losing = jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    const answer = await call(method, ...args);
    // The last of several attempts, as it were.
    if (method === 'manager-save-promos-settings') throw Object.assign(new Error('Disconnected'), { isSent: false });
    return answer as never;
  });
  jest.mocked(openAlert).mockClear();
  await press('Save');
  await waitFor(() => expect(openAlert).toHaveBeenCalled());
  await waitFor(() => expect(screen.getByRole('button', { name: 'Save' })).toBeEnabled());
  losing.mockRestore();
};

test('what is taken back after a saving without an answer doesn’t stay', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await openScreen('trombi.createPromo', {}, 'manager@brightlane.test');
  await screen.findAllByLabelText(/^Promo code/);
  const read = async () => (await readPromoCodes(getSelectedCondoId() ?? '')).map(({ name }) => name);
  const before = await read();
  const write = (place: number, name: string) =>
    fireEvent.changeText(screen.getAllByLabelText(/^Promo code/).at(place) as never, name);

  await write(0, 'TYPO');
  await addUnfinished();
  await write(-1, 'SLIP');
  await saveWithoutAnswer();
  expect(await read()).toContain('SLIP');

  await write(0, `${before[0]}`);
  await press('Delete SLIP');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Delete SLIP' })).toBeNull());
  await press('Save');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save' })).toBeNull());
  expect(await read()).toEqual(before);
});

test('codes without a name that are saved again after a lost answer stay as many', async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await openScreen('trombi.createPromo', {}, 'manager@brightlane.test');
  const { length } = await screen.findAllByLabelText(/^Promo code/);
  const count = async () => (await readPromoCodes(getSelectedCondoId() ?? '')).length;
  await addUnfinished();
  await addUnfinished();
  await saveWithoutAnswer();
  expect(await count()).toBe(length + 2);
  await press('Save');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save' })).toBeNull());
  expect(await count()).toBe(length + 2);
});
