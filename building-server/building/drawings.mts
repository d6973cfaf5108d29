/*
 * Makes SVG pictures as strings, without files or stored state. Portraits and logos depend only on
 * their arguments, so the same name gives the same picture each time; the floor plan and the film
 * still are fixed.
 */
import { createHash } from 'node:crypto';

const skins = ['#f6d3b8', '#e8b48c', '#c98d63', '#9c6644', '#6f452c'];
const hairs = ['#2b2320', '#5a3825', '#a5673f', '#d9b26a', '#8b8b8b'];
const shirts = ['#0b6e69', '#f2a541', '#5b3fa0', '#e4577a', '#1d5c9b', '#3c4858'];
const walls = ['#d9efec', '#fbe6c8', '#ece6f7', '#fbdde4', '#dde9f5', '#e6e8ea'];

/** Picks for a name, always the same ones. */
const picker = (name: string) => {
  // Each pick uses up one of the digest's 32 bytes: a byte of 7 among five choices gives index 2.
  // Adding, dropping or reordering picks changes those that come after, and so does the length of
  // a list for its own pick.
  const bytes = [...createHash('sha256').update(name).digest()];
  return <T,>(choices: T[]) => choices[(bytes.shift() ?? 0) % choices.length];
};

const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${content}</svg>`;

export const drawPortrait = (name: string) => {
  const pick = picker(name);
  const hair = pick(hairs);
  const cut = pick([
    'M29 47q-2-27 21-27t21 27q-6-14-21-14t-21 14z',
    'M28 66q-6-46 22-46t22 46l-8 4q4-34-14-34t-14 34z',
    'M27 44q4-26 25-25 20 1 21 22-12-2-20-9-10 10-26 12z',
  ]);
  // Later paths cover earlier ones: wall, shirt, skin, then hair on top.
  return svg(
    100,
    100,
    `<path fill="${pick(walls)}" d="M0 0h100v100H0z"/>
    <path fill="${pick(shirts)}" d="M14 100q2-28 36-28t36 28z"/>
    <path fill="${pick(skins)}" d="M42 60h16v16q-8 8-16 0zM30 46q0-22 20-22t20 22-20 24-20-24z"/>
    <path fill="${hair}" d="${cut}"/>`,
  );
};

/** White wouldn't be read on a pale colour. */
const inkOn = (color: string) => {
  // Expects six hexadecimal digits; a missing pair counts as 0.
  const [red = 0, green = 0, blue = 0] = (color.match(/[\da-f]{2}/gi) ?? []).map((pair) => Number.parseInt(pair, 16));
  // Weighs the channels by how bright they look. For #f2a541 that is 72.4 + 96.9 + 7.4 = 176.6,
  // just below the limit, so the letter is white.
  return red * 0.299 + green * 0.587 + blue * 0.114 > 180 ? '#1c1c1e' : '#fff';
};

export const drawLogo = (name: string, color: string) =>
  svg(
    100,
    100,
    `<rect width="100" height="100" rx="22" fill="${color}"/>
    <text x="50" y="68" fill="${inkOn(color)}" font-family="sans-serif" font-size="50" font-weight="700" text-anchor="middle">${name.charAt(0)}</text>`,
  );

/** A floor: desks have the upper half, three rooms with their doors the lower one, and a corridor lies between. */
export const drawPlan = () => {
  const windows = [60, 180, 300, 420].flatMap((x) => [`M${x} 20h70`, `M${x} 340h70`]).join('');
  // Each x is a hinge: the leaf goes 30 down and the arc returns to x - 30. These must match the
  // gaps in the wall at y 220, which are 170 to 200, 360 to 390 and 540 to 570.
  const doors = [200, 390, 570].map((x) => `M${x} 220v30A30 30 0 0 1 ${x - 30} 220`).join('');
  return svg(
    600,
    360,
    `<path fill="#fff" d="M20 20h560v320H20z"/><path fill="#eef2f4" d="M20 150h560v70H20z"/>
    <path fill="none" stroke="#9aa5b1" stroke-width="3" d="M20 150h220m60 0h280M20 220h150m30 0h160m30 0h150M210 220v120M400 220v120"/>
    <path fill="none" stroke="#c5ced6" stroke-width="1.5" d="${doors}"/>
    <path fill="none" stroke="#3c4858" stroke-width="6" d="M20 20h560v320H20z"/>
    <path fill="none" stroke="#a9d3e6" stroke-width="3" d="${windows}"/>`,
  );
};

/** What stands for a film until it plays. */
export const drawFilm = () =>
  svg(
    320,
    180,
    `<path fill="#3c4858" d="M0 0h320v180H0z"/><path fill="#e6e8ea" d="M0 0h320v14H0zM0 166h320v14H0z"/>
    <path fill="#fff" fill-opacity=".3" d="M60 130l50-60 40 44 26-26 84 42z"/>`,
  );
