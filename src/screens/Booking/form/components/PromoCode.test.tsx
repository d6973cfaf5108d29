/*
 * Tests the promo code field together with the sending that has to wait for its check. A small
 * form holds the accepted code as a real screen would, and the server method is replaced by
 * prepared answers. The tests cover leaving the field, a failed check and its repetition, a press
 * that comes too early, and a code that is there from the start.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import * as alerts from '~/components/alerts';
import { Meteor } from '~/server/meteor';
import type { AppliedPromoCode } from '../../prices/priceTypes';
import { useSendingWithCode } from '../promoCodeCheck';
import { PromoCode } from './PromoCode';

const send = jest.fn();
/**
 * Answers are queued in each test just before the step that triggers a check, so their order must
 * follow that of the steps.
 */
const call = jest.spyOn(Meteor, 'call');

/**
 * `send` gets the accepted code from state, not the typed text, so the assertions on it show which
 * code would really count.
 */
const Form = ({ first }: { first?: AppliedPromoCode }) => {
  const [code, setCode] = useState(first);
  const { codeField, press } = useSendingWithCode(() => send(code?.code));
  return (
    <>
      <PromoCode
        condo={{ id: 'condo', currency: 'GBP' }}
        resourceId="barge"
        promoCode={code}
        applyPromoCode={setCode}
        codeField={codeField}
        isLocked={false}
      />
      <Text onPress={press}>Send</Text>
    </>
  );
};

const spring = { valid: true, promo: 5, isPercent: false };
const field = () => screen.getByLabelText('Promotional code');
const type = (code: string) => fireEvent.changeText(field(), code);
const leave = () => fireEvent(field(), 'blur');
const press = () => fireEvent.press(screen.getByText('Send'));
// Clears the recorded calls but not the prepared answers: a `mockResolvedValue` set in one test is
// still in place in the next.
beforeEach(() => jest.clearAllMocks());

test('a code is judged when its field is left; a check that failed is told and can be repeated', async () => {
  await render(<Form />);
  call.mockRejectedValueOnce(new Error('no connection'));
  // The spaces are deliberate: the call checked further down must carry "SPRING" without them.
  await type(' SPRING ');
  await leave();
  await screen.findByText('An error has occurred');
  expect(screen.queryByText(/pounds/)).toBeNull();

  call.mockResolvedValueOnce(spring);
  await fireEvent.press(screen.getByRole('button', { name: 'Retry' }));
  await screen.findByText('SPRING: 5.00 pounds off');
  expect(call).toHaveBeenLastCalledWith('companies-validate-promo-code', 'condo', 'barge', 'SPRING');

  call.mockResolvedValueOnce({ valid: false, promo: 0, isPercent: false });
  await type('AUTUMN');
  await leave();
  await screen.findByText('The code AUTUMN is invalid');
  // Judging another code as invalid also takes away the one accepted before.
  expect(screen.queryByText(/SPRING/)).toBeNull();

  // Emptying the field removes the refusal at once, without leaving the field.
  await type('');
  expect(screen.queryByText(/AUTUMN/)).toBeNull();
});

test('a press that comes before the code is judged waits for that, and ends when the code can’t be used', async () => {
  const toast = jest.spyOn(alerts, 'showToast').mockImplementation();
  await render(<Form />);
  await type('AUTUMN');
  call.mockRejectedValueOnce(new Error('no connection'));
  // Pressed without leaving the field first, so the press itself has to start the check. This one
  // fails, and the message asks to try again instead of calling the code invalid.
  await press();
  await waitFor(() => expect(toast).toHaveBeenLastCalledWith({ type: 'error', text: expect.stringMatching(/again/) }));
  call.mockResolvedValue({ valid: false, promo: 0, isPercent: false });
  await press();
  await waitFor(() => expect(toast).toHaveBeenLastCalledWith({ type: 'error', text: 'The code AUTUMN is invalid' }));
  expect(send).not.toHaveBeenCalled();

  await type('SPRING');
  call.mockResolvedValue(spring);
  await leave();
  await press();
  await waitFor(() => expect(send.mock.calls).toEqual([['SPRING']]));
  // One failed check, one refusal and one acceptance. The press after leaving the field adds no
  // fourth call, because it relies on the check already begun for the same text.
  expect(call).toHaveBeenCalledTimes(3);
});

test('the field shows the code that counts, with its cross', async () => {
  await render(<Form first={{ ...spring, code: 'SPRING' }} />);
  expect(field().props.value).toBe('SPRING');
  // The text equals the code that already counts, so leaving the field asks the server nothing.
  await leave();
  expect(call).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByRole('button', { name: 'Clear' }));
  await press();
  // After the cross the form can still be sent, now without a code.
  await waitFor(() => expect(send.mock.calls).toEqual([[undefined]]));
});
