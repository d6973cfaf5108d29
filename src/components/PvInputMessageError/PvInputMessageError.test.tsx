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
  expect(screen.queryByText('Longer')).toBeNull();
  const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Password'), text);
  await type('ab');
  expect(screen.getAllByText(/Longer|digit/).map((line) => line.props.children)).toMatchObject([
    ['Longer'],
    ['With a digit'],
  ]);
  await type('abcd');
  expect(screen.queryByText('Longer')).toBeNull();
  await type('abc1');
  expect(screen.queryByText('With a digit')).toBeNull();
});
