import { useState } from 'react';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvScrollableTabBarView, TabPage } from '~/components/PvScrollableTabBarView';
import { useCondo, usePermission } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { RIERestaurantList } from './components/RIERestaurantList';
import { ModuleInfo, type Operator } from './operators';
import RIEBalance from './RIEBalance';
import SerenestBalanceScreen from './SerenestBalanceScreen';

type RIEscreenProps = Pick<ScreenProps, 'componentId' | 'setButtons' | 'push'> & {
  /** The root screen that it is, or in whose place it was opened. */
  registeredName?: string;
};

interface OperatorTabsProps extends Pick<ScreenProps, 'componentId' | 'push'> {
  moduleSubName: Operator;
  condoId: string;
}

const accountPage = 1;

/** The operator's restaurants, and beside them the user's account there. */
const OperatorTabs = ({ moduleSubName, condoId, componentId, push }: OperatorTabsProps) => {
  const isSerenest = moduleSubName === 'serenest';
  const firstPage = isSerenest ? accountPage : 0;
  /** Whoever only looks at the restaurants starts no login at the operator. */
  const [isAccountShown, setAccountShown] = useState(firstPage === accountPage);
  const account = { subName: moduleSubName, condoId };
  const AccountTab = isSerenest ? SerenestBalanceScreen : RIEBalance;
  return (
    <PvScrollableTabBarView
      initialPage={firstPage}
      onChangeTab={({ i }) => i === accountPage && setAccountShown(true)}
      testIds={['restaurants-tab', 'restaurant-account-tab']}
    >
      <TabPage tabLabel={t('RESTAURANTS')}>
        <RIERestaurantList {...{ moduleSubName, condoId, push }} />
      </TabPage>
      <TabPage tabLabel={t(isSerenest ? 'MY_ACCOUNT' : 'MY_BADGE')}>
        {isAccountShown && <AccountTab account={account} componentId={componentId} />}
      </TabPage>
    </PvScrollableTabBarView>
  );
};

/** The company restaurants of a catering operator. */
const RIEscreen = ({ registeredName = '', componentId, setButtons, push }: RIEscreenProps) => {
  const condoId = useCondo().id ?? '';
  const { subName: moduleSubName, permissionName = 'soHappy.see' } = ModuleInfo[registeredName] ?? {};
  const canSee = usePermission(permissionName);
  const hasSettings = moduleSubName === 'sodexo' || moduleSubName === 'exalt';
  usePictureButtons(setButtons, [
    hasSettings &&
      canSee && {
        value: 'settings',
        'aria-label': t('MY_PREF'),
        onPress: () => void push({ screen: 'rie.settings', passProps: { moduleSubName } }),
      },
  ]);

  if (!moduleSubName) return <PvEmptyData />;
  const operator = { moduleSubName, condoId, push };
  // Another building has other restaurants and another account.
  if (moduleSubName === 'timecheffull') return <RIERestaurantList key={condoId} {...operator} />;
  return <OperatorTabs key={condoId} {...operator} componentId={componentId} />;
};
export default RIEscreen;
