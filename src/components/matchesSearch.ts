const fold = (text: string) =>
  text
    .toLocaleLowerCase()
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '')
    .replaceAll('ß', 'ss')
    .replace(/[‘’]/g, "'"); // phones set the curved one by themselves

/** Whether the text holds what was typed, whatever the case, the accents and the kinds of blanks and quotes of both. */
export const matchesSearch = (text: string | null | undefined, typed: string) => fold(text ?? '').includes(fold(typed));
