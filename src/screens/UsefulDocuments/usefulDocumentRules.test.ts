import type { UsefulDocument } from './usefulDocument';
import { allFolders, parseSectionData } from './usefulDocumentRules';

const folders = [
  { _id: 'safety', name: 'Sécurité (feu)' },
  { _id: 'forms', name: 'Forms' },
];
const file = (name: string, sectionId?: string | null) => ({ _id: name, name, sectionId }) as UsefulDocument;
const documents = [file('Exits', 'safety'), file('Welcome', null), file('Alarm', 'safety'), file('Bins', '')];

test.each([
  ['', allFolders, ['', 'Welcome', 'Bins', 'Sécurité (feu)', 'Exits', 'Alarm', 'Forms']],
  ['', 'forms', ['Forms']],
  ['', 'safety', ['Sécurité (feu)', 'Exits', 'Alarm']],
  ['securite (', allFolders, ['Sécurité (feu)', 'Exits', 'Alarm']],
  ['ALARM', allFolders, ['Sécurité (feu)', 'Alarm']],
  ['bins', allFolders, ['', 'Bins']],
  ['bins', 'safety', []],
  ['.', allFolders, []],
])('%j in the folder %s shows %j', (query, filter, shown) => {
  const sections = parseSectionData(folders, documents, { query, filter });
  expect(sections.flatMap(({ title, documents: files }) => [title, ...files.map(({ name }) => name)])).toEqual(shown);
});
