const fold = (text: string) =>
  text
    .toLocaleLowerCase()
    .normalize('NFKD')
    .replace(/[\u0300-\u036f]/g, '');

/** Whether the text holds what was typed, whatever the case, the accents and the kinds of blanks of both. */
export const matchesSearch = (text: string | null | undefined, typed: string) => fold(text ?? '').includes(fold(typed));
