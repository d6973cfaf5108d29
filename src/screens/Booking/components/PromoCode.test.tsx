/*
 * Takes one rendered promo code field through a failed check, a retry, a refused code and an
 * emptied field, with `Meteor.call` mocked; each step starts from the state the last one left, so
 * their order matters.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Meteor } from '~/server/meteor';
import { PromoCode } from './PromoCode';

test('a code is judged when its field is left; a check that failed is told and can be repeated', async () => {
  const [applyPromoCode, onCheck] = [jest.fn(), jest.fn()];
  const call = jest.spyOn(Meteor, 'call');
  const props = { condo: { id: 'condo', currency: 'GBP' }, resourceId: 'barge', isLocked: false };
  await render(<PromoCode {...props} {...{ applyPromoCode, onCheck }} />);
  const type = async (code: string) => {
    await fireEvent.changeText(screen.getByLabelText('Promotional code'), code);
    await fireEvent(screen.getByLabelText('Promotional code'), 'blur');
  };

  call.mockRejectedValueOnce(new Error('no connection'));
  await type(' SPRING ');
  expect(screen.getByText('An error has occurred')).toBeOnTheScreen();
  expect(applyPromoCode).not.toHaveBeenCalled();
  // The end of the check is told even though it failed; without that false the parent would still
  // count it as running.
  expect(onCheck.mock.calls).toEqual([[true], [false]]);

  const spring = { valid: true, promo: 5, isPercent: false };
  call.mockResolvedValueOnce(spring);
  await fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  expect(screen.getByText('SPRING: 5.00 pounds off')).toBeOnTheScreen();
  // The retry reads the text still in the field and sends it trimmed, so ' SPRING ' goes out as
  // 'SPRING'.
  expect(call).toHaveBeenLastCalledWith('companies-validate-promo-code', 'condo', 'barge', 'SPRING');
  expect(applyPromoCode).toHaveBeenLastCalledWith({ ...spring, code: 'SPRING' });

  call.mockResolvedValueOnce({ valid: false, promo: 0, isPercent: false });
  await type('AUTUMN');
  expect(screen.getByText('The code AUTUMN is invalid')).toBeOnTheScreen();
  expect(screen.queryByText(/SPRING/)).toBeNull();

  await type('');
  expect(screen.queryByText(/AUTUMN/)).toBeNull();
  // Emptying the field removes the refused code too, which the parent learns as undefined.
  expect(applyPromoCode).toHaveBeenLastCalledWith(undefined);
});
