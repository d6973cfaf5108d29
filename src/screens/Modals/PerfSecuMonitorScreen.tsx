import { useEffect } from 'react';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import type { ScreenProps } from '~/navigation/types';
import { MeteorMonitor } from '~/server/trafficMonitor';
import { NavigationButton } from '~/shell/NavigationButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { RefusedCallList } from './components/RefusedCallList';
import { TrafficList } from './components/TrafficList';

/** For developers: the realtime traffic by the second, and the calls that were refused for lack of a right. */
const PerfSecuMonitorScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  useEffect(() => {
    const empty = () => MeteorMonitor.resetData();
    setButtons([<NavigationButton key="empty" type="icon" value="refresh" onPress={empty} aria-label={t('CLEAR')} />]);
  }, [setButtons]);
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackground}>
      <PvScrollableTabBarView>
        <TabPage tabLabel="Performances">
          <TrafficList />
        </TabPage>
        <TabPage tabLabel="Security">
          <RefusedCallList />
        </TabPage>
      </PvScrollableTabBarView>
    </PvPageContent>
  );
};

export default PerfSecuMonitorScreen;
