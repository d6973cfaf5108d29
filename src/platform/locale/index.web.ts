// The phone's module would start up the browser's number and date formats, which takes longer than all our texts.
export const deviceLanguage = () => navigator.language;

export const forbidRightToLeft = () => undefined;

export const declareLanguage = (language: string) => {
  document.documentElement.lang = language;
};
