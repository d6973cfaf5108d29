import { type RefObject, useEffect } from 'react';
import type { AlertHandle } from '~/components/alerts';
import { useCondo, useUser } from '~/core/buildings';
import { checkUpdateTOU } from '~/core/termsOfUse';
import { isHome } from './activeTab';

const delay = 500;

/** Tells the user on the home screen when a building's terms have changed; asked again for each building and user. */
export const useTermsNotice = (idScreen: string, alert: RefObject<AlertHandle | null>) => {
  const { id } = useCondo();
  const { _id: userId } = useUser();
  const condoId = isHome(idScreen) && userId ? id : undefined;
  useEffect(() => {
    if (!condoId) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    checkUpdateTOU(condoId).then((content) => {
      if (content && !isOver) timer = setTimeout(() => alert.current?.show({ defaultProps: content }), delay);
    });
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [condoId, alert]);
};
