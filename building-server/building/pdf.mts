const lineHeight = 20;

const escapeText = (text: string) => text.replace(/[\\()]/g, '\\$&');

const drawPage = ([title = '', ...lines]: string[]) =>
  `BT /F1 22 Tf 60 770 Td (${escapeText(title)}) Tj /F1 12 Tf 0 -${2 * lineHeight} Td ${lineHeight} TL ${lines
    .map((line) => `(${escapeText(line)}) Tj T*`)
    .join(' ')} ET`;

/** A document with a title and lines on each page, in the letters of western Europe. */
export const writePdf = (pages: string[][]): Uint8Array => {
  const pageNumber = (index: number) => 4 + 2 * index;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, index) => `${pageNumber(index)} 0 R`).join(' ')}] >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...pages.flatMap((page, index) => {
      const content = drawPage(page);
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Resources << /Font << /F1 3 0 R >> >> /Contents ${pageNumber(index) + 1} 0 R >>`,
        `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      ];
    }),
  ];
  let text = '%PDF-1.4\n';
  const places = objects.map((object, index) => {
    const place = text.length;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return Buffer.from(text + table + end, 'latin1');
};
