import type { CondoDocument, CondoPaletteDocument } from '~/server/meteor/documents';

/** A building's colours, with whatever else its record carries. */
export interface CondoPalette extends Partial<CondoPaletteDocument> {
  primary: string;
  secondary: string;
  third: string;
}

interface Situation {
  condos: Record<string, CondoDocument>;
  palettes: Record<string, CondoPaletteDocument>;
  selectedId?: string | null;
  fallback: CondoPalette;
}

export const isSamePalette = (a: Partial<CondoPalette> = {}, b: Partial<CondoPalette> = {}) =>
  a.primary === b.primary && a.secondary === b.secondary && a.third === b.third;

const withFallback = (palette: CondoPaletteDocument | undefined, fallback: CondoPalette): CondoPalette => ({
  ...fallback,
  ...palette,
  primary: palette?.primary?.trim() || fallback.primary,
});

/** The colours of the selected or only building; with all buildings selected, those on which all of them agree. */
export const findPalette = ({ condos, palettes, selectedId, fallback }: Situation): CondoPalette => {
  const condoIds = Object.keys(condos);
  const condoId = selectedId ?? (condoIds.length === 1 ? condoIds[0] : undefined);
  if (condoId && condos[condoId]) return withFallback(palettes[condoId], fallback);

  const [first, ...others] = Object.values(palettes);
  const isShared = others.length + 1 === condoIds.length && others.every((other) => isSamePalette(first, other));
  return isShared ? withFallback(first, fallback) : fallback;
};
