import { fireEvent, render, screen } from '@testing-library/react-native';
import { PvInputMessageError } from '.';

test('each broken rule is told from the first change on, in its order', async () => {
  await render(
    <PvInputMessageError
      label="Password"
      defaultValue="a"
      isValidate={[(text) => text.length > 3, (text) => /\d/.test(text)]}
      errorMessage={['Longer', 'With a digit']}
    />,
  );
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Password'), text);
  const readErrors = () => screen.queryByText(/Longer|digit/)?.props.children;
  expect(readErrors()).toBeUndefined();
  await type('ab');
  expect(readErrors()).toBe('Longer\nWith a digit');
  await type('abcd');
  expect(readErrors()).toBe('With a digit');
  await type('abc1');
  expect(readErrors()).toBeUndefined();
});
