/*
 * Keeps line drawings as SVG path data and wraps one in a complete SVG document on request. `Sign`
 * is derived from the keys of the table, so typed code can only ask for the address of a drawing
 * that exists. `drawSign` takes any string instead and looks it up in the same table.
 */
import type { Building } from '../building.mts';

/** Strokes within 24 by 24. */
const signs = {
  access: 'M7 3h10v18H7zM14 12v.5M4 21h16',
  building: 'M5 21V4h9v17M14 9h5v12M8 8h3M8 12h3M8 16h3M3 21h18',
  carPark: 'M4 13l2-6h12l2 6v5H4zM4 13h16M7 18v2M17 18v2M7.5 15.5v.1M16.5 15.5v.1',
  cleaning: 'M14 3l-4 10M6 13h9l2 8H4zM9 17v4M13 17v4',
  corridor: 'M4 4h16v16H4zM9 9h6v6H9zM4 4l5 5M20 4l-5 5M4 20l5-5M20 20l-5-5',
  furniture: 'M3 9h18M5 9v11M19 9v11M5 14h14',
  heating: 'M10 14V5a2 2 0 0 1 4 0v9a4 4 0 1 1-4 0zM12 9v8',
  home: 'M4 11l8-7 8 7M6 10v10h12V10M10 20v-5h4v5',
  kitchen: 'M7 3v7a2 2 0 0 0 4 0V3M9 12v9M16 3c-2 2-2 7 0 9v9',
  lift: 'M5 3h14v18H5zM9 10l3-3 3 3M9 14l3 3 3-3',
  light: 'M9 17h6M10 21h4M9 17c0-3-3-4-3-8a6 6 0 0 1 12 0c0 4-3 5-3 8',
  normal: 'M12 3a9 9 0 1 0 .1 0zM12 7v5l3 2',
  office: 'M3 18h18M5 18V7h14v11M9 21h6',
  other: 'M5 12v.1M12 12v.1M19 12v.1',
  outside: 'M12 21v-7M12 14c-5 0-7-3-6-6 1-3 4-5 6-5s5 2 6 5c1 3-1 6-6 6z',
  patient: 'M6 3h12M6 21h12M7 3c0 5 10 13 10 18M17 3c0 5-10 13-10 18',
  urgent: 'M12 3l10 18H2zM12 10v5M12 18v.1',
  washroom: 'M12 3c4 5 6 8 6 11a6 6 0 0 1-12 0c0-3 2-6 6-11z',
  water: 'M4 8h9a4 4 0 0 1 4 4v3M4 12h8M8 8V4M5 4h6M17 18v2',
};
export type Sign = keyof typeof signs;

/** Where devices find a sign; those under this path turn white on a coloured ground. */
export const addressOfSign = (building: Building, sign: Sign) => `${building.addressOf('api')}/img/icons/${sign}.svg`;

export const drawSign = (name: string) => {
  // Only the table's own keys count: `constructor` or `toString`, which every object inherits,
  // would otherwise put the text of a function into the path. An unknown name gives undefined,
  // which the caller has to handle.
  if (!Object.hasOwn(signs, name)) return undefined;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#3c4858" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round"><path d="${signs[name as Sign]}"/></svg>`;
};
