import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { getSelectedCondoId } from '~/core/buildings';
import { openScreen } from '~/testing/openScreen';
import { createPromoCode } from './promoCodeRules';
import { readPromoCodes, savePromoCodes } from './promoCodesService';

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
