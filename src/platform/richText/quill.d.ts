declare module 'quill/dist/quill.min.js' {
  const script: string;
  export default script;
}
