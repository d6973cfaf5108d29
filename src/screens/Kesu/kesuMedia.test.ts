/*
 * Checks how a post's files are laid out, removed and turned into references.
 */
import { kesuMediasUpload, layOutTiles, removeMedia } from './kesuMedia';

// Each row lists columns, and each column its tiles from top to bottom: of three tiles, the first
// stands beside the other two. Six have no layout and give an empty list.
test.each([
  [2, [[['1'], ['2']]]],
  [3, [[['1'], ['2', '3']]]],
  [4, [[['1']], [['2'], ['3'], ['4']]]],
  [
    5,
    [
      [['1'], ['2']],
      [['3'], ['4'], ['5']],
    ],
  ],
  [6, []],
])('%i tiles lie in rows of columns', (count, rows) => {
  expect(layOutTiles(['1', '2', '3', '4', '5', '6'].slice(0, count))).toEqual(rows);
});

const photo = { fileId: 'photo', type: 'image', mime: 'image/png' };
const film = { fileId: 'film', type: 'video', name: 'Canal.mp4' };
const document = { fileId: 'rules', type: 'document' };
const picked = { path: '/new.png', uri: '/new.png', mime: 'image/png' };

// The removed files are passed as copies, so they can only match by key, not by identity.
test('a file is taken away by its id, a new one by its place on the device', () => {
  const files = [photo, picked, document, { ...picked, path: '/other.png' }];
  expect(removeMedia(files, { ...photo })).toEqual(files.slice(1));
  expect(removeMedia(files, { ...picked })).toEqual([files[0], files[2], files[3]]);
});

test('kept files are told in their order, films as such', async () => {
  expect(await kesuMediasUpload([film, photo, document])).toEqual([
    { type: 'video', fileId: 'film' },
    'photo',
    'rules',
  ]);
});
