import { render, screen, userEvent } from '@testing-library/react-native';
import { openCamera, openLibrary, type PickedMedia } from '~/platform/mediaPicker';
import { Alerts } from '../alerts';
import { FilePicker } from '.';

jest.mock('~/platform/mediaPicker', () => ({ openCamera: jest.fn(), openLibrary: jest.fn() }));
const [camera, library] = [jest.mocked(openCamera), jest.mocked(openLibrary)];
const alert = jest.spyOn(Alerts, 'alert').mockReturnValue();

const photo = (size?: number): PickedMedia => ({ path: `/${size}.jpg`, mime: 'image/jpeg', size });
const complete = (media: PickedMedia) => ({ ...media, uri: media.path, fileSize: media.size });
const press = async (label: string) => userEvent.press(await screen.findByText(label));

beforeEach(() => {
  jest.clearAllMocks();
});

test('without a mounted picker the call itself fails', () => {
  expect(() => FilePicker.showPicker()).toThrow('FILE_PICKER_NOT_INITIALIZED');
});

test('a photo has to be smaller than 20 MB', async () => {
  await render(<FilePicker />);
  camera.mockResolvedValueOnce([photo(19_999_999)]);
  const small = FilePicker.showPicker({ multiple: true });
  await press('Take a photo');
  expect(await small).toEqual(complete(photo(19_999_999)));

  for (const size of [20_000_000, undefined]) {
    camera.mockResolvedValueOnce([photo(size)]);
    const large = expect(FilePicker.showPicker()).rejects.toThrow('FILE_ERROR_SIZE');
    await press('Take a photo');
    await large;
  }
});

test('of several photos the small ones are taken, and the others told', async () => {
  await render(<FilePicker />);
  library.mockResolvedValueOnce([photo(1), photo(25_000_000), photo(2)]);
  const picked = FilePicker.showPicker({ multiple: true });
  await press('Choose from library');
  expect(await picked).toEqual([photo(1), photo(2)].map(complete));
  expect(alert).toHaveBeenCalledWith(500, 'File error', expect.stringContaining('20 MB'));
});

test('one pick at a time, and each end frees the picker', async () => {
  await render(<FilePicker />);
  const first = expect(FilePicker.showPicker()).rejects.toThrow('USER_CANCELLED_IMAGE_SELECTION');
  await expect(FilePicker.showPicker()).rejects.toThrow('PICKER_ALREADY_RUNNING');
  await press('Cancel');
  await first;

  library.mockRejectedValueOnce(new Error('Required permission missing'));
  const refused = expect(FilePicker.showPicker()).rejects.toThrow('REQUIRED_PERMISSION_MISSING');
  await press('Choose from library');
  await refused;

  library.mockRejectedValueOnce(
    new Error('Unsupported file type: application/pdf. Only images and videos are supported.'),
  );
  const unsupported = expect(FilePicker.showPicker()).rejects.toThrow('FILE_UPLOAD_ERROR_TEMP');
  await press('Choose from library');
  await unsupported;

  const removed = FilePicker.showPicker({ showRemovePhoto: true });
  await press('Delete');
  expect(await removed).toEqual({ removeAvatar: true });
});

test('a picker that goes ends its pick', async () => {
  const { unmount } = await render(<FilePicker />);
  const picked = expect(FilePicker.showPicker()).rejects.toThrow('USER_CANCELLED_IMAGE_SELECTION');
  await screen.findByText('Take a photo');
  await unmount();
  await picked;
});
