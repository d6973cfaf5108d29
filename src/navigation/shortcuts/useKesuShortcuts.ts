import { useEffect, useMemo, useState } from 'react';
import { useCondo, useUser } from '~/core/buildings';
import { useStream } from '~/server/meteor/hooks';
import { useAccess } from '../menus/useAccess';
import { useUniqueLinks } from '../menus/useUniqueLinks';
import { getFeatureModules } from '../registry';
import { hasFloorMap } from './hasFloorMap';
import { MenuShortcutsData } from './MenuShortcutsData';
import { defaultActiveShortcuts } from './moduleCatalogue';
import { findShortcutTarget, type Shortcut, type ShortcutContext, type ShortcutTarget } from './moduleShortcuts';

export type HomeShortcut = ShortcutTarget & Pick<Shortcut, 'color'>;

/** One that can't be opened must not take the others along. */
const findShortcut = async (shortcut: Shortcut, context: ShortcutContext): Promise<HomeShortcut[]> => {
  try {
    const target = await findShortcutTarget(shortcut, context);
    return target ? [{ ...target, color: shortcut.color }] : [];
  } catch (error) {
    console.warn(`The shortcut "${shortcut.module}" is left out`, error);
    return [];
  }
};

/** The shortcuts of the selected building that the user may open; nothing while they are sought. */
export const useKesuShortcuts = () => {
  const { shortcuts = defaultActiveShortcuts, isLoading } = useStream(
    MenuShortcutsData.set,
    () => MenuShortcutsData.set.value,
  );
  const access = useAccess();
  const uniqueLinks = useUniqueLinks();
  const withFloorMap = hasFloorMap(useCondo());
  const role = useUser().role === 'manager' ? 'manager' : 'occupant';
  const context = useMemo(
    () => ({ modules: getFeatureModules(), access, role, uniqueLinks, hasFloorMap: withFloorMap }) as const,
    [access, role, uniqueLinks, withFloorMap],
  );
  const [found, setFound] = useState<HomeShortcut[]>();

  useEffect(() => {
    if (isLoading) {
      setFound(undefined);
      return;
    }
    let isLatest = true;
    Promise.all(shortcuts.map((shortcut) => findShortcut(shortcut, context))).then((all) => {
      if (isLatest) setFound(all.flat());
    });
    return () => {
      isLatest = false;
    };
  }, [shortcuts, isLoading, context]);
  return found;
};
