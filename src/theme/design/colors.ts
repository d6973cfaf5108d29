// Colours are written with their opacity as the last two digits.

const shades = ['2', '5', '10', '20', '30', '40', '50', '60', '70', '80', '90', '100'] as const;
type Shade = (typeof shades)[number];

/** The darkest shade of every family. */
const ink = '#242542ff';

// biome-ignore format: a column for each shade
const families = {
  accent: ['#f5f8ffff', '#e0ebfeff', '#c7dafdff', '#adcafcff', '#669bfaff', '#337af9ff', '#0059f7ff', '#0454e5ff', '#123f9cff', '#163a8aff', '#1d3066ff', ink],
  neutral: ['#fcfcfdff', '#f6f6f8ff', '#efeff2ff', '#e7e8ecff', '#d2d3dbff', '#c3c5ceff', '#b4b6c2ff', '#a6a7b5ff', '#6c6e82ff', '#5e5f75ff', '#41425bff', ink],
  info: ['#f9f6feff', '#ece5fbff', '#dccff7ff', '#cbb9f3ff', '#9e7be9ff', '#7e4fe2ff', '#5e23dbff', '#5823ccff', '#41248eff', '#3b247fff', '#302560ff', ink],
  success: ['#f5fbf7ff', '#e0f2e8ff', '#c7e7d5ff', '#addbc2ff', '#66bc8cff', '#33a666ff', '#009040ff', '#048540ff', '#125b41ff', '#165041ff', '#1d3b41ff', ink],
  danger: ['#fff8f7ff', '#feebe6ff', '#fedad2ff', '#fdc9bdff', '#fb9a84ff', '#fa785bff', '#f95632ff', '#e45134ff', '#8f3e3aff', '#79393bff', '#4f2f3fff', ink],
} as const;
type Family = keyof typeof families;

const opacities = {
  a2: '05',
  a5: '0f',
  a10: '1c',
  a20: '29',
  a30: '4d',
  a40: '66',
  a50: '80',
  a60: '8c',
  a70: 'bf',
  a80: 'cc',
  a90: 'e6',
  a100: 'ff',
} as const;

/** What the see-through series are made of: for `neutral` its darkest shade, not its middle one. */
const bases = {
  accent: '#0059f7',
  neutral: '#242542',
  white: '#ffffff',
  info: '#5e23db',
  success: '#009040',
  danger: '#f95632',
} as const;

type GradedKey = `${Family}-${Shade}` | `${keyof typeof bases}-${keyof typeof opacities}`;

const graded = Object.fromEntries([
  ...Object.entries(families).flatMap(([family, colors]) =>
    colors.map((color, index) => [`${family}-${shades[index]}`, color]),
  ),
  ...Object.entries(bases).flatMap(([family, base]) =>
    Object.entries(opacities).map(([step, opacity]) => [`${family}-${step}`, base + opacity]),
  ),
]) as Record<GradedKey, string>;

/** The colours of the design system. They don't follow the building's. */
export const colors = {
  ...graded,
  accent: graded['accent-50'],
  neutral: graded['neutral-50'],
  info: graded['info-50'],
  success: graded['success-50'],
  danger: graded['danger-50'],
  white: '#ffffffff',
  black: '#000000ff',
  transparent: '#00000000',
  base: '#002266ff',
  important: '#f95632ff',

  text: ink,
  'text-dimmed': graded['neutral-70'],
  'text-dark': '#002266ff',
  'text-inverse': '#ffffffff',
  surface: graded['neutral-10'],
  'surface-bright': '#ffffffff',
  'surface-off': graded['neutral-2'],
  interactive: graded['accent-50'],
  'interactive-hovered': graded['accent-70'],
  'interactive-pressed': graded['accent-60'],
  'interactive-visited': '#7f90e6ff',
  'interactive-light': graded['accent-a10'],
  'interactive-light-hovered': graded['accent-a20'],
  'interactive-light-pressed': graded['accent-a10'],
  border: graded['neutral-10'],
  'border-a': graded['neutral-a10'],
  focused: graded['accent-50'],

  // Pale backgrounds of avatars and shortcuts
  'avatar-tint-0': '#d4e3ffff',
  'avatar-tint-1': '#d4d9ffff',
  'avatar-tint-2': '#e7d4ffff',
  'avatar-tint-3': '#f7d5edff',
  'avatar-tint-4': '#fcd8d8ff',
  'avatar-tint-5': '#fadfc7ff',
  'avatar-tint-6': '#f3e5c1ff',
  'avatar-tint-7': '#e5edb5ff',
  'avatar-tint-8': '#d5efc5ff',
  'avatar-tint-9': '#cef1e7ff',
  'avatar-tint-10': '#cdeaf3ff',
} as const;

export type ColorToken = keyof typeof colors;

/** The colour of a token; any other text is taken for a colour itself. */
export const themeColor = (key: ColorToken | (string & {})) =>
  Object.hasOwn(colors, key) ? colors[key as ColorToken] : key;
