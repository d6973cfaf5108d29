/** The extension may come from anyone: only its letters and digits count. */
export const nameFile = (name: string, extension: string) => `${name}.${extension.replace(/[^a-z0-9]/gi, '')}`;

const longestName = 100;

/** A name from anyone leads nowhere but into its folder; letters of every language stay. */
export const toFileName = (name: string) => {
  const plain = name
    .normalize('NFC')
    .replace(/[^\p{L}\p{N} ._()-]+/gu, '_')
    .replace(/^[. ]+|[. ]+$/g, '');
  const end = /\.[a-z0-9]{1,8}$/i.exec(plain)?.[0] ?? '';
  const start = plain.slice(0, plain.length - end.length) || 'document';
  return [...start].slice(0, longestName - end.length).join('') + end;
};
