/** The extension may come from anyone: only its letters and digits count. */
export const nameFile = (name: string, extension: string) => `${name}.${extension.replace(/[^a-z0-9]/gi, '')}`;
