import { useCallback, useState } from 'react';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvSpinner } from '~/components/PvSpinner';
import { PvWarning } from '~/components/PvWarning';
import { useBadgeCount, useCondo, usePermission } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { channel, usePublication } from '~/server/meteor';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { t } from '~/translations';
import { MarketServicesList } from './catalogue/MarketServicesList';
import { MarketHistory } from './orders/MarketHistory';
import { MarketUpcoming } from './orders/MarketUpcoming';
import { useBasketButton } from './useBasketButton';

const upcomingPage = 1;

/** The marketplace for occupants: what there is, and what they have ordered. */
const MarketScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const canSee = usePermission('marketPlace.see');
  const basket = usePublication(condoId && `${channel.marketPlaceBasket}_with_reservations`, condoId);
  const badgesCounter = [useBadgeCount('mp_new_service'), 0, useBadgeCount('mp_reservation_complete')];
  /** Orders are read once somebody asks for them. */
  const [shouldLoadData, setShouldLoadData] = useState(false);
  const [wantedPage, setWantedPage] = useState<number | null>(null);

  const goToUpcoming = useCallback(() => {
    setShouldLoadData(true);
    setWantedPage(upcomingPage);
  }, []);
  useBasketButton(setButtons, { condoId, goToUpcoming, isHidden: !canSee || !condoId });

  if (!canSee) return <PvRestrictedAccess />;
  if (basket.isLoading) return <PvSpinner visible />;
  const selectCondo = <PvWarning text={t('MARKETPLACE__SELECT_CONDO_FIRST')} />;
  return (
    <PvScrollableTabBarView
      badgesCounter={badgesCounter}
      setPage={wantedPage}
      onChangeTab={() => {
        setShouldLoadData(true);
        setWantedPage(null); // so that it can be asked for again
      }}
    >
      <TabPage tabLabel={t('MARKETPLACE__SERVICES')}>
        <MarketServicesList key={condoId} goToUpcoming={goToUpcoming} />
      </TabPage>
      <TabPage tabLabel={t('MARKETPLACE__MANAGE_ORDERS_OCCUPANT')}>
        {condoId ? <MarketUpcoming key={condoId} condoId={condoId} shouldLoadData={shouldLoadData} /> : selectCondo}
      </TabPage>
      <TabPage tabLabel={t('MARKETPLACE__HISTORY')}>
        {condoId ? <MarketHistory key={condoId} condoId={condoId} shouldLoadData={shouldLoadData} /> : selectCondo}
      </TabPage>
    </PvScrollableTabBarView>
  );
};
export default MarketScreen;
