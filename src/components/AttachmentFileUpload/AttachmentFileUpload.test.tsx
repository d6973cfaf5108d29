import { act, render, screen, userEvent } from '@testing-library/react-native';
import type { PickedFile } from '~/server/attachments';
import { AttachmentFileUpload } from '.';

const mockPick = jest.fn<Promise<PickedFile[]>, []>();
jest.mock('../FilePicker', () => ({ FilePicker: { showPicker: () => mockPick() } }));

const photo = (name: string): PickedFile => ({ path: `/${name}`, uri: `/${name}`, mime: 'image/png', name });

test('a file that is removed while others are still being read stays away', async () => {
  const onSelect = jest.fn();
  await render(<AttachmentFileUpload multi label="Add" onSelect={onSelect} />);
  mockPick.mockResolvedValueOnce([photo('a.png')]);
  await userEvent.press(screen.getByLabelText('Add'));

  const { promise, resolve } = Promise.withResolvers<PickedFile[]>();
  mockPick.mockReturnValueOnce(promise);
  await userEvent.press(screen.getByLabelText('Add'));
  await userEvent.press(screen.getByLabelText('Delete'));
  await act(async () => resolve([photo('b.png')]));
  expect(onSelect).toHaveBeenLastCalledWith([photo('b.png')], [photo('b.png')]);
});
