/*
 * Shows the wallet of the current building as tabs, behind the permission to see it. The
 * statistics and the payment methods are there for whoever gets in, and the credits tab stands
 * between them if the user may use credits. The page asked for is kept in state until the tab view
 * reports a change, so a link can move an open wallet without holding the user on that page.
 */
import { useEffect, useState } from 'react';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { useCondo, usePermission } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { channel, usePublication } from '~/server/meteor';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { WalletPaymentMethod } from './cards/WalletPaymentMethod';
import { PvOccupantCreditsDetails } from './credits/PvOccupantCreditsDetails';
import { WalletStats } from './statistics/WalletStats';

interface WalletScreenProps {
  /** Beyond the last tab, the last one is shown. */
  initialPage?: number;
}

/** What an occupant sees of money in a building. */
const WalletScreen = ({
  initialPage = 0,
  push,
  setButtons,
}: WalletScreenProps & Pick<ScreenProps, 'push' | 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const canSeeWallet = usePermission('wallet.see');
  const canUseCredits = usePermission('trombi.canUseCredit');
  usePublication(channel.creditCard); // so that the details of a card stand at once
  usePictureButtons(setButtons, [
    canSeeWallet && {
      value: 'history',
      'aria-label': t('TRANSAC_HISTORY_TAB'),
      onPress: () => push({ screen: 'digitalWallet.transactions' }),
    },
  ]);
  /** A link may name a page while the wallet is open; each opening brings a `setButtons` of its own. */
  const [wantedPage, setWantedPage] = useState<number | null>(null);
  // `setButtons` is a dependency so that a second opening with the same `initialPage` still asks
  // for the page, after `onChangeTab` has cleared it.
  useEffect(() => setWantedPage(initialPage), [setButtons, initialPage]);
  // This return stands below the hooks, which must run in the same order whether or not access is
  // given.
  if (!canSeeWallet || !condoId) return <PvRestrictedAccess />;

  const pages = [
    <TabPage key="statistics" tabLabel={t('WALLET_STATS_TAB')}>
      <WalletStats />
    </TabPage>,
    ...(canUseCredits
      ? [
          <TabPage key="credits" tabLabel={t('COMPANIES__CREDITS')}>
            <PvOccupantCreditsDetails />
          </TabPage>,
        ]
      : []),
    <TabPage key="cards" tabLabel={t('PAYMENT_METHOD')}>
      <WalletPaymentMethod key={condoId} condoId={condoId} />
    </TabPage>,
  ];
  // Without the credits tab there are two pages, so a link to page 2 gives min(2, 1) = 1, still
  // the payment methods.
  const findPage = (page: number) => Math.min(page, pages.length - 1);
  return (
    <PvPageContent>
      <PvScrollableTabBarView
        initialPage={findPage(initialPage)}
        setPage={wantedPage === null ? null : findPage(wantedPage)}
        onChangeTab={() => setWantedPage(null)}
        tabStyle={gStyles.ph4}
      >
        {pages}
      </PvScrollableTabBarView>
    </PvPageContent>
  );
};
export default WalletScreen;
