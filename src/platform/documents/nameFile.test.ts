import { nameFile, toFileName } from './nameFile';

it.each([
  ['Invoice März 2026 (2).pdf', 'Invoice März 2026 (2).pdf'],
  ['../../etc/passwd', '_.._etc_passwd'],
  ['C:\\temp\\bill.pdf', 'C_temp_bill.pdf'],
  ['.pdf', 'pdf'],
  ['..', 'document'],
  ['', 'document'],
  [`${'a'.repeat(300)}.pdf`, `${'a'.repeat(96)}.pdf`],
])('%j becomes %j', (name, expected) => {
  expect(toFileName(name)).toBe(expected);
});

it.each([
  ['House rules.PDF', 'pdf', 'House rules.pdf'],
  ['Charges de l’année', 'doc', 'Charges de l’année.doc'],
  ['Minutes 1.2', 'p/df', 'Minutes 1.2.pdf'],
  ['', 'pdf', 'document.pdf'],
])('%j as a file of the kind %j is called %j', (name, extension, expected) => {
  expect(nameFile(name, extension)).toBe(expected);
});
