import { Alerts } from '~/components/alerts';
import { increaseProgress, loadStore } from '~/core/state';
import { type Upload, type UploadAnswer, uploadFile } from '~/platform/uploads';
import { Meteor } from '~/server/meteor';
import {
  type Attachment,
  AttachmentService,
  fileListIsValid,
  getAttachmentPreviewUri,
  getAttachmentUri,
  type PickedFile,
  storeFiles,
} from '.';

jest.mock('~/core/config', () => ({
  ...jest.requireActual('~/core/config'),
  appConfig: () => ({ api_server: 'https://api', file_server: 'https://files' }),
}));
jest.mock('~/platform/uploads', () => ({ uploadFile: jest.fn() }));
const server = jest.mocked(uploadFile);

const image = { fileId: 'f', mime: 'image/png', ext: 'png' };
const document = { fileId: 'f', mime: 'application/pdf', ext: 'pdf' };
const word = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';

test.each<[Attachment, string, string]>([
  [image, 'incident', 'https://api/files/incident/f?size=large'],
  [image, 'reservation', 'https://api/download/ReservationFiles/f/large/f.png'],
  [{ ...image, source: 'forum' }, 'reservation', 'https://api/download/ForumFiles/f/large/f.png'],
  [{ fileId: 'f', type: 'video', mime: 'video/mp4' }, 'forum', 'https://files/images/f?size=thumbnail'],
  [{ fileId: 'f' }, 'forum', 'https://files/images/f?size=thumbnail'],
  [document, 'forum', 'file-pdf'],
  [{ fileId: 'f', mime: word }, 'forum', 'file-doc'],
  [{ fileId: 'f', mime: 'application/x', ext: 'odt' }, 'forum', 'file-other'],
])('%j of the section %p is shown by %p', (attachment, section, shown) => {
  expect(getAttachmentPreviewUri(attachment, section)).toBe(shown);
});

test.each<[Attachment, string, string]>([
  [document, 'info', 'https://api/files/user/f'],
  [document, 'BasketFiles', 'https://api/download/BasketFiles/f/original/f.pdf'],
  [{ fileId: 'f', type: 'video' }, 'info', 'https://files/videos/f'],
])('%j of the section %p lies at %p', (attachment, section, address) => {
  expect(getAttachmentUri(attachment, section)).toBe(address);
});

test('stored files are told by their ids, videos by their records', () => {
  const video = { fileId: 'v', type: 'video' };
  const files = [video, { fileId: 'a' }, { _id: 'b' }, { mime: 'image/png' }];
  expect(AttachmentService.filterExistingFiles(files)).toEqual(['a', 'b', video]);
});

test.each([
  [undefined, true],
  ['a text', false],
  [[{ _id: 'a' }, { mime: 'VIDEO/mp4' }, { type: 'image' }], true],
  [[{ _id: 'a' }, { mime: 'application/pdf' }], false],
])('a list %j may be uploaded: %p', (files, isValid) => {
  expect(fileListIsValid(files)).toBe(isValid);
});

describe('uploads', () => {
  const pick = (name: string, mime = 'image/png'): PickedFile => ({ path: `/${name}`, uri: `/${name}`, mime, name });
  const alert = jest.spyOn(Alerts, 'standard').mockReturnValue();
  const userId = jest.spyOn(Meteor, 'userId', 'get');
  jest.spyOn(Meteor, 'token', 'get').mockReturnValue('token');
  jest.spyOn(Meteor, 'user', 'get').mockReturnValue({ lastCondoId: 'c1' });
  jest.spyOn(console, 'warn').mockReturnValue();
  beforeEach(() => {
    jest.clearAllMocks();
    userId.mockReturnValue('u1');
    server.mockImplementation(async ({ path }) => ({ status: 200, body: JSON.stringify({ fileId: path.slice(1) }) }));
  });

  test('photos and films go to their own servers', async () => {
    const stored = await AttachmentService.uploadFiles('forum', [pick('a.png'), pick('b.mp4', 'video/mp4')], {
      condoId: 'c1',
      msgId: undefined,
    });
    expect(stored).toHaveLength(2);
    expect(stored).toEqual(expect.arrayContaining(['a.png', { fileId: 'b.mp4', type: 'video' }]));
    const [[photo], [film]] = server.mock.calls as [[Upload], [Upload]];
    expect(photo).toMatchObject({
      address: 'https://api/files/upload',
      part: 'file',
      fields: { condoId: 'c1', folder: 'forum' },
      headers: { Authorization: 'token' },
    });
    expect(film).toMatchObject({
      address: 'https://files/videos?userId=u1&condoId=c1',
      part: 'video',
      fileName: 'f_b.mp4',
      fields: {},
    });
  });

  test('a refused file is told by its name, and the others count', async () => {
    loadStore().dispatch(increaseProgress(0.5, true));
    server.mockResolvedValueOnce({ status: 500, body: 'Full' });
    const stored = await AttachmentService.uploadFiles('forum', [pick('a.png'), pick('b.png'), pick('c.png')]);
    expect(stored).toEqual(['b.png', 'c.png']);
    expect(alert).toHaveBeenCalledWith('File error', expect.stringContaining('a.png'));
    expect(loadStore().getState().progress.inProgress).toBe(false);
  });

  test('a photo whose sending breaks off is sent again, and only one that never arrives is missing', async () => {
    jest.useFakeTimers();
    const lost = new Error('Network request failed');
    server.mockRejectedValueOnce(lost);
    const storing = AttachmentService.uploadFiles('incident', [pick('a.png')]);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await storing).toEqual(['a.png']);
    expect(alert).not.toHaveBeenCalled();
    server.mockRejectedValue(lost);
    const failing = AttachmentService.uploadFiles('incident', [pick('b.png')]);
    await jest.advanceTimersByTimeAsync(10_000);
    expect(await failing).toEqual([]);
    expect(alert).toHaveBeenCalledWith('File error', expect.stringContaining('b.png'));
    jest.useRealTimers();
  });

  test('the next attempt of a form sends only what is missing', async () => {
    const files = [pick('a.png'), pick('b.png')];
    server.mockResolvedValueOnce({ status: 500, body: 'Full' });
    await AttachmentService.uploadFiles('forum', files);
    server.mockClear();
    expect((await AttachmentService.uploadFiles('forum', files)).sort()).toEqual(['a.png', 'b.png']);
    expect(server.mock.calls.map(([{ path }]) => path)).toEqual(['/a.png']);
  });

  test('files keep the order in which they were chosen, also at the next attempt of a form', async () => {
    const [large, small] = [pick('large.png'), pick('small.png')];
    const { promise, resolve } = Promise.withResolvers<UploadAnswer>();
    server.mockReturnValueOnce(promise);
    const storing = AttachmentService.uploadFiles('incident', [large, small]);
    setTimeout(resolve, 10, { status: 200, body: '{"fileId":"large.png"}' });
    expect(await storing).toEqual(['large.png', 'small.png']);
    expect(await AttachmentService.uploadFiles('incident', [large, small])).toEqual(['large.png', 'small.png']);
  });

  test('a form keeps its stored files, before the new ones', async () => {
    const film = { fileId: 'v', type: 'video' };
    server.mockResolvedValueOnce({ status: 500, body: 'Full' });
    const references = await storeFiles('forum', [pick('new.png'), film, { _id: 'old' }, pick('other.png')]);
    expect(references).toEqual(['old', film, 'other.png']);
  });

  test('more than five files are refused as a whole', async () => {
    const files = ['a', 'b', 'c', 'd', 'e', 'f'].map((name) => pick(name));
    await expect(AttachmentService.uploadFiles('forum', files)).rejects.toThrow('Too many files');
    expect(server).not.toHaveBeenCalled();
  });

  test('without a login only the proof of a sign-up is sent', async () => {
    userId.mockReturnValue(undefined);
    await expect(AttachmentService.uploadSingleFile('user', pick('a.png'))).rejects.toThrow('without logged in');
    await expect(AttachmentService.uploadSingleFile('UsersJustifFiles', pick('a.png'))).resolves.toBe('a.png');
    expect(server).toHaveBeenCalledTimes(1);
    expect(server.mock.calls[0]?.[0]).toMatchObject({ headers: {}, fields: { folder: 'user-justif' } });
  });
});
