import { useEffect, useState } from 'react';
import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ClickAndCollect } from './components/ClickAndCollect';
import { FoodiOrdering } from './components/FoodiOrdering';
import { WeeklyMenuList } from './components/WeeklyMenuList';
import DailyMenuList from './DailyMenuList';
import { hasOrderPage } from './menuRules';
import type { Operator } from './operators';
import { useMenuAccount } from './useMenuAccount';

interface RIEMenuScreenProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle' | 'push'> {
  restaurantId: string | number;
  moduleSubName: Operator;
}

/** A restaurant: what can be ordered ahead, what there is today, and what there will be. */
const RIEMenuScreen = ({ restaurantId, moduleSubName, componentId, setNavTitle, push }: RIEMenuScreenProps) => {
  const condoId = useCondo().id ?? '';
  const account = { subName: moduleSubName, condoId };
  const publication = usePublication(
    'RIE-get-restaurant',
    moduleSubName,
    condoId,
    Number.parseInt(`${restaurantId}`, 10),
  );
  const { name, type, menus } = useOneFromCollection('rie', { condoId, typeRIE: moduleSubName, restaurantId }) ?? {};
  const known = useMenuAccount(account, restaurantId);
  /** The tabs are made anew when the account is read again. */
  const [page, setPage] = useState(0);
  useEffect(() => {
    if (name) setNavTitle(name);
  }, [name, setNavTitle]);

  const isExalt = moduleSubName === 'exalt';
  const takesOrders = type === 'RR' && hasOrderPage(moduleSubName);
  const today = menus?.[0];
  if (known.isLoading) return <PvSpinner visible />;
  return (
    <Loaded from={[publication, known]}>
      {([, { allergies, allergens, hasFailed, ...ordering }]) => (
        <PvPageContent style={gStyles.utils.mainBackground}>
          {isExalt || takesOrders || menus ? (
            <PvScrollableTabBarView initialPage={page} onChangeTab={({ i }) => setPage(i)}>
              {isExalt && (
                <TabPage tabLabel={t('CLICK_AND_COLLECT')}>
                  <FoodiOrdering />
                </TabPage>
              )}
              {takesOrders && (
                <TabPage tabLabel={t('CLICK_AND_COLLECT')}>
                  <ClickAndCollect
                    {...ordering}
                    account={account}
                    componentId={componentId}
                    onLinked={known.retry}
                    onToppedUp={known.refresh}
                  />
                </TabPage>
              )}
              {today && (
                <TabPage tabLabel={t('DAILY_MENU')}>
                  <DailyMenuList menus={today} filterSelected={allergies} {...{ moduleSubName, allergens, push }} />
                </TabPage>
              )}
              {menus && !isExalt && (
                <TabPage tabLabel={t('UPCOMING_MENU')}>
                  <WeeklyMenuList allMenus={menus} filterSelected={allergies} {...{ allergens, push }} />
                </TabPage>
              )}
            </PvScrollableTabBarView>
          ) : (
            <PvEmptyData title={t('NO_MENUS')} />
          )}
          {hasFailed && <LoadFailure isFooter onRetry={() => void known.retry()} />}
        </PvPageContent>
      )}
    </Loaded>
  );
};
export default RIEMenuScreen;
