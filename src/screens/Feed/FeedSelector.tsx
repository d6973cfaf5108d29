import { Suspense, useLayoutEffect } from 'react';
import { PvSpinner } from '~/components/PvSpinner';
import { getScreen } from '~/navigation/registry';
import type { ScreenProps } from '~/navigation/types';
import { lazyPart } from '~/platform/lazyParts';
import { NewFeed } from '~/screens/Kesu';
import { loadOverview } from '~/screens/Overview';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { useHome } from './useHome';

// Its cards come from many features.
const ActivityFeed = lazyPart(() => import('./ActivityFeed'));
const OverviewScreen = lazyPart(loadOverview);

/** Chooses what the home screen shows, again whenever the building, the user or their rights change. */
const FeedSelector = (props: ScreenProps) => {
  const { setNoNavbar, setFullScreen, setNavTitle } = props;
  const home = useHome();

  // Whichever tab it stands in: the managers' home has a top bar, the others have one of their own.
  const frame = home === 'overview' || home === 'restricted' ? 'overview.index' : 'feed.index';
  useLayoutEffect(() => {
    if (!home) return;
    const { noNavBar = false, fullScreen = false, title = '' } = getScreen(frame) ?? {};
    setNoNavbar(noNavBar);
    setFullScreen(fullScreen);
    setNavTitle(title);
  }, [home, frame, setNoNavbar, setFullScreen, setNavTitle]);

  if (!home) return <PvSpinner visible />;
  if (home === 'posts') return <NewFeed {...props} />;
  if (home === 'restricted') return <PvRestrictedAccess />;
  return (
    <Suspense fallback={<PvSpinner visible />}>
      {home === 'overview' ? <OverviewScreen /> : <ActivityFeed {...props} />}
    </Suspense>
  );
};
export default FeedSelector;
