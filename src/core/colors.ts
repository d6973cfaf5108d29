import { color } from '~/theme';

const componentsOf = (color: string) =>
  color.includes('rgb')
    ? (color.match(/[\d.]+/g) ?? []).map(Number)
    : (color.match(/[\da-f]{2}/gi) ?? []).map((pair) => Number.parseInt(pair, 16));

/** "rgb(255, 0, 0)" as "#ff0000". */
export const convertRGBtoHEX = (text: string) =>
  `#${componentsOf(text)
    .map((component) => Math.round(component).toString(16).padStart(2, '0'))
    .join('')}`;

/** The colour, see-through but for some percent of it. */
export const applyOpacityColor = (color: string, percent = 20) =>
  `rgba(${componentsOf(color).slice(0, 3).join(',')},${percent / 100})`;

/** What that looks like on white. */
export const applySolidOpacityColor = (color: string, percent = 20) => {
  const part = percent / 100;
  const mixed = componentsOf(color)
    .slice(0, 3)
    .map((component) => (1 - part) * 255 + part * component);
  return `rgb(${mixed.join(',')})`;
};

const getLuminance = (color: string) => {
  const [red = 0, green = 0, blue = 0] = componentsOf(color)
    .map((component) => component / 255)
    .map((part) => (part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4));
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
};

/** White hardly shows on these: text and icons are dark there. */
export const isPale = (color: string) => 1.05 / (getLuminance(color) + 0.05) < 3;

/** For text and icons on a fill of that colour. */
export const getToneOn = (fill: string) => (isPale(fill) ? color.text.primary : color.text.whiteText);

/** For text in that colour on white: a pale one would not be read. */
export const getTextColor = (tone: string) => (isPale(tone) ? color.text.primary : tone);
