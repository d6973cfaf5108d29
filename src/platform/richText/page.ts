import quill from 'quill/dist/quill.min.js';
import { toLiteral } from '../webView/pageScripts';
import editor from './editor.page.js';

interface PageParts {
  placeholder: string;
  /** Rules of style. */
  styles: string;
  /** Scripts that add to the editor. */
  script: string;
}

const levels = [0, 1, 2, 3, 4, 5, 6, 7, 8];

/** Entries of all levels stand side by side in the page, so each level counts by itself. */
const lists = levels.map((level) => {
  const deeper = levels.slice(level + 1).map((other) => `entry${other}`);
  return `
    li${level ? `.ql-indent-${level}` : ''} {
      margin-left: ${1.5 * (level + 1)}em;
      counter-increment: entry${level};
      counter-reset: ${deeper.join(' ') || 'none'};
    }
    ol > li${level ? `.ql-indent-${level}` : ''}::before { content: counter(entry${level}) '.'; }`;
});

const look = `
  html, body, #editor { height: 100%; margin: 0; }
  .ql-editor {
    box-sizing: border-box;
    height: 100%;
    padding: 12px;
    overflow-y: auto;
    outline: none;
    overflow-wrap: anywhere;
    white-space: pre-wrap;
    tab-size: 4;
  }
  .ql-editor.ql-blank::after {
    content: attr(data-placeholder);
    position: absolute;
    top: 12px;
    color: gray;
    pointer-events: none;
  }
  .ql-clipboard { position: absolute; left: -100000px; top: 50%; height: 1px; overflow: hidden; }
  body { font-family: interface, sans-serif; line-height: 1.4; }
  p, ol, ul { margin: 0; padding: 0; }
  ol, ul { counter-reset: ${levels.map((level) => `entry${level}`).join(' ')}; }
  li { list-style: none; }
  li::before { display: inline-block; width: 1.2em; margin: 0 0.3em 0 -1.5em; text-align: right; content: '•'; }
  ${lists.join('')}
`;

/** Nothing is loaded from outside, whatever is pasted. */
const policy =
  "default-src 'none'; script-src 'unsafe-inline' 'unsafe-eval'; style-src 'unsafe-inline'; font-src data:";

/** The editor's page as one text. */
export const buildPage = ({ placeholder, styles, script }: PageParts) => `<!doctype html>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}">
<meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1">
<style>${look}${styles}</style>
<div id="editor"></div>
<script>${quill}</script>
<script>const settings = ${toLiteral({ placeholder })};</script>
<script>${editor}</script>
<script>${script}</script>
<script>tell('ready');</script>`;
