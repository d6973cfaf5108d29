/** The steps that a slider can round to; any other gives whole numbers. */
export const roundNumber = (value: number, step = 1) => {
  if (step === 0.1) return Math.round(value * 10) / 10;
  if (step === 0.5) return Math.round(value * 2) / 2;
  if (step === 10 || step === 25) return Math.ceil(value / step) * step;
  return Math.round(value);
};

/** How far a key moves the value: a step that the rounding would take back becomes a whole number. */
export const getKeyStep = (step: number) => (step === 0.1 || step === 0.5 ? step : Math.max(Math.round(step), 1));

export interface Range {
  min: number;
  max: number;
}

export const clamp = (value: number, { min, max }: Range) => Math.min(Math.max(value, min), max);

export const getPercentage = (value: number, { min, max }: Range) =>
  max === min ? 0 : ((value - min) / (max - min)) * 100;

/** How far a handle may go: two handles keep 1 apart. */
export const getBounds = (interval: readonly number[], handle: number, { min, max }: Range): Range => {
  const [low = min, high = max] = interval;
  if (interval.length < 2) return { min, max };
  return handle === 0 ? { min, max: high - 1 } : { min: low + 1, max };
};

/** A single colour is for every part. */
export const getColor = (color: string | readonly string[] | undefined, part: number) =>
  typeof color === 'string' ? color : color?.[part];
