const longestName = 100;

/** A name from anyone leads nowhere but into its folder; letters of every language stay. */
export const toFileName = (name: string) => {
  const plain = name
    .normalize('NFC')
    .replace(/[^\p{L}\p{N} ._()’'-]+/gu, '_')
    .replace(/^[. ]+|[. ]+$/g, '');
  const end = /\.[a-z0-9]{1,8}$/i.exec(plain)?.[0] ?? '';
  const start = plain.slice(0, plain.length - end.length) || 'document';
  return [...start].slice(0, longestName - end.length).join('') + end;
};

/** A name that may have its extension already. Of what comes as the extension, only letters and digits count. */
export const nameFile = (name: string, extension: string) => {
  const end = `.${extension.replace(/[^a-z0-9]/gi, '')}`;
  const start = name.toLowerCase().endsWith(end.toLowerCase()) ? name.slice(0, -end.length) : name;
  return toFileName(`${start || 'document'}${end}`);
};
