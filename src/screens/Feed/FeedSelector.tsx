import { Suspense, useLayoutEffect } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { getScreen } from '~/navigation/registry';
import type { ScreenProps } from '~/navigation/types';
import { lazyPart } from '~/platform/lazyParts';
import { NewFeed } from '~/screens/Kesu';
import { loadOverview } from '~/screens/Overview';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { t } from '~/translations';
import { useHome } from './useHome';

// Its cards come from many features.
const ActivityFeed = lazyPart(() => import('./ActivityFeed'));
const OverviewScreen = lazyPart(loadOverview);

/** Chooses what the home screen shows, again whenever the building, the user or their rights change. */
const FeedSelector = (props: ScreenProps) => {
  const { registeredName = '', setNoNavbar, setFullScreen, setNavTitle } = props;
  const home = useHome();
  const hasPosts = home === 'posts';

  // The posts take the top bar away where the screen has one, and another building's home gets it back.
  useLayoutEffect(() => {
    if (!hasPosts) return;
    setNoNavbar(true);
    setFullScreen(true);
    setNavTitle(t('HOME_TAB'));
    return () => {
      const { noNavBar = false, fullScreen = false, title = '' } = getScreen(registeredName) ?? {};
      setNoNavbar(noNavBar);
      setFullScreen(fullScreen);
      setNavTitle(title);
    };
  }, [hasPosts, registeredName, setNoNavbar, setFullScreen, setNavTitle]);

  if (!home) return <PvSpinner visible />;
  if (hasPosts) return <NewFeed {...props} />;
  if (home === 'restricted') return <PvRestrictedAccess />;
  return (
    <Suspense fallback={<PvSpinner visible />}>
      {home === 'overview' ? <OverviewScreen /> : <ActivityFeed {...props} />}
    </Suspense>
  );
};
export default FeedSelector;
