import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { color } from '~/theme';
import { DovraActionSheet } from './DovraActionSheet';

test('empty entries are left out, and the marks count without them', async () => {
  const sheet = createRef<{ showSelector(): void }>();
  const [change, remove] = [jest.fn(), jest.fn()];
  const actions = [{ label: 'Change', action: change }, false, { label: 'Cancel it', action: remove }] as const;
  await render(<DovraActionSheet ref={sheet} actions={[...actions]} destructiveButtonIndex={2} />);
  await act(() => sheet.current?.showSelector());
  expect(screen.getByText('Cancel it')).toHaveStyle({ color: color.status.red });
  expect(screen.getByText('Change')).not.toHaveStyle({ color: color.status.red });

  await fireEvent.press(screen.getByRole('button', { name: 'Cancel it' }));
  expect(remove).toHaveBeenCalled();
  expect(change).not.toHaveBeenCalled();
  expect(screen.queryByText('Change')).toBeNull();
});
