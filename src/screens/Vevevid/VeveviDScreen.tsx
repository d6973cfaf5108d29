import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { useCondo } from '~/core/buildings';
import { t } from '~/translations';
import { VeveviDAccessBadge } from './components/VeveviDAccessBadge';
import { VeveviDMyBookings } from './components/VeveviDMyBookings';
import { useHasVeveviD } from './outsideApplication';

/** The doors that the user may open: with badges at any time, and with bookings. */
const VeveviDScreen = () => {
  const { id } = useCondo();
  const hasWRApp = useHasVeveviD();
  const access = { condoId: id ?? '', hasWRApp };
  return (
    <PvPageContent>
      <PvScrollableTabBarView>
        <TabPage tabLabel={t('ACCESS_BADGE')}>
          <VeveviDAccessBadge {...access} />
        </TabPage>
        <TabPage tabLabel={t('RESA_MY_BOOKING')}>
          <VeveviDMyBookings {...access} />
        </TabPage>
      </PvScrollableTabBarView>
    </PvPageContent>
  );
};
export default VeveviDScreen;
