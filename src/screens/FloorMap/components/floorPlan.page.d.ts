/**
 * Types the page's script as one string, which mapHtml places inline.
 */
declare const script: string;
export default script;
