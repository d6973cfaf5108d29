import type { Right } from '~/core/buildings';

/** The catering operators, as the server calls them. */
export type Operator = 'sodexo' | 'exalt' | 'timecheffull' | 'serenest';

/** By the root screen on which a building offers them. */
export const ModuleInfo: Partial<Record<string, { permissionName: Right; subName: Operator }>> = {
  'soHappy.index': { permissionName: 'soHappy.see', subName: 'sodexo' },
  'exalt.index': { permissionName: 'exalt.see', subName: 'exalt' },
  'timecheffull.index': { permissionName: 'timecheffull.see', subName: 'timecheffull' },
  'serenest.index': { permissionName: 'serenest.see', subName: 'serenest' },
};
