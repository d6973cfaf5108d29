import { type RefObject, useEffect } from 'react';
import type { AlertHandle } from '~/components/alerts';
import { useCondo, useUser } from '~/core/buildings';
import { checkUpdateTOU } from '~/core/termsOfUse';
import { codePushRestartApp } from '~/core/updates';
import { isHome } from '~/navigation/rootTab';
import { askToJoinBuildings } from './joinBuildings';

const delay = 500;

/** The users and buildings for which all was asked and told, until the next sign-in. */
const checked = new Set<string>();

/**
 * What the user is asked and told on the home screen, once for each building and user: whether to join further
 * buildings, and that a building's terms have changed.
 */
export const useHomeChecks = (idScreen: string, alert: RefObject<AlertHandle | null>) => {
  const { id } = useCondo();
  const { _id: userId } = useUser();
  const condoId = isHome(idScreen) && userId ? id : undefined;
  useEffect(() => {
    if (!userId) checked.clear();
    const key = `${userId} ${condoId}`;
    if (!condoId || checked.has(key)) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const check = async () => {
      if (await askToJoinBuildings()) {
        await codePushRestartApp();
        return;
      }
      let isAnswered = true;
      const content = isOver ? null : await checkUpdateTOU(condoId, () => (isAnswered = false));
      if (isOver || !isAnswered) return; // asked again with the next home screen
      const finish = () => {
        checked.add(key);
        if (content) alert.current?.show({ defaultProps: content });
      };
      timer = setTimeout(finish, delay);
    };
    void check();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [condoId, userId, alert]);
};
