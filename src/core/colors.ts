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
