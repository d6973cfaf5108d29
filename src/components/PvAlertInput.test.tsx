/*
 * Checks the input dialog through its ref: when its buttons can be pressed, and what their
 * handlers receive. Each test starts with a freshly rendered dialog.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { PvAlertInput, type PvAlertInputHandle } from './PvAlertInput';

const prompt = createRef<PvAlertInputHandle>();
const onRefuse = jest.fn();
const onCancel = jest.fn();
const buttons = [
  { title: 'Refuse', onPress: onRefuse },
  { title: 'Back', isCancel: true, onPress: onCancel },
];
/**
 * Left out, `displayInput` takes the default of `show`, which is true.
 */
const ask = (placeholder: string | null, displayInput?: boolean) =>
  act(() => prompt.current?.show('Why?', '', placeholder, buttons, displayInput));
const button = (name: string) => screen.getByRole('button', { name });

beforeEach(async () => {
  await render(<PvAlertInput ref={prompt} />);
});

test('the answer needs a text, and every showing a new one', async () => {
  await ask('Your reason');
  expect(button('Refuse')).toBeDisabled();
  await fireEvent.changeText(screen.getByLabelText('Why?'), 'Too late');
  await fireEvent.press(button('Refuse'));
  // Called once, with the text that was typed.
  expect(onRefuse.mock.calls).toEqual([['Too late']]);
  expect(screen.queryByText('Why?')).toBeNull();

  await ask('Your reason');
  // Shown again, the dialog has forgotten "Too late", so the button waits once more.
  expect(button('Refuse')).toBeDisabled();
  await fireEvent.press(button('Back'));
  // One call with no arguments at all: a cancel button passes no text.
  expect(onCancel.mock.calls).toEqual([[]]);
});

test('a decision needs none', async () => {
  await ask(null, false);
  expect(screen.queryByLabelText('Why?')).toBeNull();
  expect(button('Refuse')).toBeEnabled();
});
