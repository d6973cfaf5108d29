import script from './floorPlan.page.js';

const look = `
  html, body, #view { height: 100%; margin: 0; }
  #view { position: relative; overflow: hidden; background: #F9F9F9; touch-action: none; user-select: none; }
  #plan { position: absolute; top: 50%; left: 50%; overflow: visible; font: bold 10px sans-serif; }
  #plan text { fill: #232626; text-anchor: middle; pointer-events: none; }
  [role=button] { cursor: pointer; outline: none; }
  [role=button] > :first-child { stroke-width: 1.5; }
  [role=button]:focus-visible > :first-child { stroke: #232626; stroke-width: 3; }
  [role=button][aria-pressed=true] > :first-child { stroke: var(--accent); stroke-opacity: 1; stroke-width: 4; }
`;

/** Only pictures come from outside, and nothing that the page shows is a script. */
const policy =
  "default-src 'none'; img-src http: https:; script-src 'unsafe-inline' 'unsafe-eval'; style-src 'unsafe-inline'";

/** The page that draws a floor with what stands on it. */
export const mapHtml = `<!doctype html>
<meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="${policy}">
<style>${look}</style>
<div id="view">
  <svg id="plan" xmlns="http://www.w3.org/2000/svg"><g id="ground"></g><g id="items"></g></svg>
</div>
<script>${script}</script>`;
