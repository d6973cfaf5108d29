import type { ViewStyle } from 'react-native';

const sides = { '': '', t: 'Top', b: 'Bottom', l: 'Left', r: 'Right', h: 'Horizontal', v: 'Vertical' } as const;
export type Side = keyof typeof sides;

/** A padding or margin of so many points, all around or on one side. */
export const spaceOn = (kind: 'p' | 'm', side: Side, points: number): ViewStyle => ({
  [`${kind === 'p' ? 'padding' : 'margin'}${sides[side]}`]: points,
});
