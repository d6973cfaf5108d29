import { useState } from 'react';
import { PvScrollableTabBarView, TabPage, useAskedPage } from '~/components/PvScrollableTabBarView';
import { t } from '~/translations';
import { BEAServicesList } from './BEAServicesList';
import { BEAUpcomingList } from './BEAUpcomingList';
import { notAuth } from './notAuth';

const ordersPage = 1;

/** The building's outside concierge: what it offers, and what the user has ordered. */
const BienEtreALaCarte = () => {
  const [currentPage, setCurrentPage] = useState(0);
  const [askedPage, askForPage] = useAskedPage();
  const goToUpcoming = () => askForPage(ordersPage);

  // A page loads anew whenever it is turned to.
  return (
    <PvScrollableTabBarView setPage={askedPage} onChangeTab={({ i }) => setCurrentPage(i)}>
      <TabPage tabLabel={t('SERVICES')}>
        {currentPage !== ordersPage && <BEAServicesList goToUpcoming={goToUpcoming} />}
      </TabPage>
      <TabPage tabLabel={t('ORDERS')}>{currentPage === ordersPage && <BEAUpcomingList />}</TabPage>
    </PvScrollableTabBarView>
  );
};
export default notAuth(BienEtreALaCarte);
