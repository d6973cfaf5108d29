import { toFileName } from './nameFile';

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
