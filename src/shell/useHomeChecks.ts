import { type RefObject, useEffect } from 'react';
import type { AlertHandle } from '~/components/alerts';
import { useCondo, useUser } from '~/core/buildings';
import { checkUpdateTOU } from '~/core/termsOfUse';
import { codePushRestartApp } from '~/core/updates';
import { isHome } from './activeTab';
import { askToJoinBuildings } from './joinBuildings';

const delay = 500;

/**
 * What the user is asked and told on the home screen, for each building and user: whether to join further buildings,
 * and that a building's terms have changed.
 */
export const useHomeChecks = (idScreen: string, alert: RefObject<AlertHandle | null>) => {
  const { id } = useCondo();
  const { _id: userId } = useUser();
  const condoId = isHome(idScreen) && userId ? id : undefined;
  useEffect(() => {
    if (!condoId) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const check = async () => {
      if (await askToJoinBuildings()) {
        await codePushRestartApp();
        return;
      }
      const content = isOver ? null : await checkUpdateTOU(condoId);
      if (content && !isOver) timer = setTimeout(() => alert.current?.show({ defaultProps: content }), delay);
    };
    void check();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [condoId, alert]);
};
