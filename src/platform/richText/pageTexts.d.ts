// What `pageTexts.js` carries into the application.
declare module '*.page.js' {
  const script: string;
  export default script;
}
declare module 'quill/dist/quill.min.js' {
  const script: string;
  export default script;
}
