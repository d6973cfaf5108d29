import type { ViewStyle } from 'react-native';
import { wx } from './scaling';
import { type Side, spaceOn } from './sides';

/** `pt8` is a padding of 8 design points on top; `m16` a margin of 16 all around. */
const preset = (name: string) => {
  const [, kind, side, step] = /^([pm])([tblrhv]?)(\d+)$/.exec(name) as unknown as [string, 'p' | 'm', Side, string];
  return spaceOn(kind, side, wx(Number(step)));
};

// biome-ignore format: a table by step
const names = [
  'p0', 'pt0', 'pb0', 'pl0', 'pr0', 'ph0', 'pv0', 'm0', 'mt0', 'mb0', 'ml0', 'mr0', 'mv0',
  'mt2', 'ml2',
  'p4', 'pt4', 'pb4', 'pl4', 'pr4', 'ph4', 'pv4', 'm4', 'mt4', 'mb4', 'ml4', 'mr4', 'mh4', 'mv4',
  'p8', 'pt8', 'pb8', 'pl8', 'pr8', 'ph8', 'pv8', 'm8', 'mt8', 'mb8', 'ml8', 'mr8', 'mh8', 'mv8',
  'pv10', 'mt10', 'ml10', 'mr10',
  'p12', 'pb12', 'ph12', 'pv12', 'mb12',
  'p16', 'pt16', 'pb16', 'pl16', 'pr16', 'ph16', 'pv16', 'm16', 'mt16', 'mb16', 'ml16', 'mr16', 'mh16', 'mv16',
  'pt24', 'pb24', 'pr24', 'ph24', 'pv24', 'mt24', 'mb24', 'mr24', 'mh24', 'mv24',
] as const;

export const spacing = {
  ...(Object.fromEntries(names.map((name) => [name, preset(name)])) as Record<(typeof names)[number], ViewStyle>),
  pv8h16: { paddingVertical: wx(8), paddingHorizontal: wx(16) },
  ml16pr16: { marginLeft: wx(16), paddingRight: wx(16) },
};
