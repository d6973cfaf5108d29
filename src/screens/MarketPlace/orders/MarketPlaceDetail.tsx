import { useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvSpinner } from '~/components/PvSpinner';
import { PvWarning } from '~/components/PvWarning';
import { useBadgeCount, useCondo } from '~/core/buildings';
import { channel, usePublication } from '~/server/meteor';
import { t } from '~/translations';
import { MarketPlaceHistoryManager } from './MarketPlaceHistoryManager';
import { MarketPlaceManageOrders } from './MarketPlaceManageOrders';

/** The orders of a building for its managers: those to serve, and those that are over. */
const MarketPlaceDetail = () => {
  const { id: condoId } = useCondo();
  const pendingCount = useBadgeCount('mp_pending', condoId);
  const base = usePublication(condoId && `${channel.marketPlaceReservationManager}_base`, condoId);
  /** The history is read once somebody asks for it. */
  const [shouldLoadData, setShouldLoadData] = useState(false);
  if (!condoId) {
    return (
      <PvPageContent border>
        <PvWarning text={t('MARKETPLACE__SELECT_CONDO_FIRST')} />
      </PvPageContent>
    );
  }
  return (
    <PvScrollableTabBarView
      badgesCounter={[pendingCount]}
      onChangeTab={({ i: page }) => setShouldLoadData(shouldLoadData || page > 0)}
    >
      <TabPage tabLabel={t('MARKETPLACE__MANAGE_ORDERS_MANAGER')}>
        <Loaded from={base}>
          <MarketPlaceManageOrders key={condoId} condoId={condoId} />
        </Loaded>
      </TabPage>
      <TabPage tabLabel={t('MARKETPLACE__HISTORY')}>
        <Loaded from={base}>
          {shouldLoadData ? <MarketPlaceHistoryManager key={condoId} condoId={condoId} /> : <PvSpinner visible />}
        </Loaded>
      </TabPage>
    </PvScrollableTabBarView>
  );
};
export default MarketPlaceDetail;
