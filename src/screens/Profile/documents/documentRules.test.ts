import { type FiledDocument, getAddress, getFileExtension, getOpening, searchDocuments } from './documentRules';

const file = (title: string, day: number, condoId = 'north') =>
  ({ title, condoId, date: new Date(2026, 0, day) }) as FiledDocument;
const undated = { title: 'House rules', condoId: 'west' } as FiledDocument;
const documents = [file('Reçu (janvier)', 1), undated, file('Lease', 3, 'south'), file('Receipts', 2)];
const condoNames: Record<string, string> = { north: 'Résidence Nord', south: 'South Tower' };

test.each([
  ['', ['Lease', 'Receipts', 'Reçu (janvier)', 'House rules']],
  ['RECU (', ['Reçu (janvier)']],
  ['residence', ['Receipts', 'Reçu (janvier)']],
  ['.', []],
])('%j finds %j', (query, titles) => {
  const found = searchDocuments(documents, query, (condoId) => condoNames[condoId] ?? '');
  expect(found.map(({ title }) => title)).toEqual(titles);
});

test.each([
  [{ ext: 'png', type: 'document' }, 'image'],
  [{ ext: 'pdf', type: 'image' }, 'document'],
  [{ ext: 'PDF' }, undefined],
  [{ ext: '', type: 'image' }, 'image'],
  [{}, undefined],
] as const)('%j opens as %s', (document, expected) => {
  expect(getOpening(document)).toBe(expected);
});

test.each([
  ['https://files.house.test//api/file/1//api', 'https://files.house.test/api/file/1//api'],
  ['https://files.house.test/north//api/file/1', 'https://files.house.test/north/api/file/1'],
  ['https://api.house.test/file/1', 'https://api.house.test/file/1'],
])('%s is found at %s', (fileLink, address) => {
  expect(getAddress({ fileLink })).toBe(address);
});

test('a file without an extension gets that of its kind', () => {
  const mime = 'application/vnd.openxmlformats-officedocument.wordprocessingml.document';
  expect(getFileExtension({ fileInfo: { mime } })).toBe('docx');
  expect(() => getFileExtension({})).toThrow();
});
