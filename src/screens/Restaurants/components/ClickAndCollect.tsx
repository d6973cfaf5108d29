import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvButton } from '~/components/PvButton';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvWarning } from '~/components/PvWarning';
import { useScreenReturn } from '~/core/hooks';
import { KeyboardScrollView } from '~/platform/keyboard';
import type { WebViewHandle } from '~/platform/webView';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { openTopUp } from '../openTopUp';
import type { Account } from '../restaurantService';
import type { MenuAccount } from '../useMenuAccount';
import { LogInWithBadge } from './LogInWithBadge';

interface ClickAndCollectProps extends Pick<MenuAccount, 'orderPage' | 'hasBadge' | 'balance'> {
  account: Account;
  /** Of the screen that the tab is in. */
  componentId: string;
  onLinked: () => Promise<unknown>;
  onToppedUp: () => Promise<unknown>;
}

/** The operator's page for meals that are collected at the counter: it takes a badge with something on it. */
export const ClickAndCollect = (props: ClickAndCollectProps) => {
  const { orderPage, hasBadge, balance, account, componentId, onLinked, onToppedUp } = props;
  const page = useRef<WebViewHandle>(null);
  const [isToppingUp, setToppingUp] = useState(false);
  useScreenReturn(isToppingUp ? componentId : undefined, () => {
    setToppingUp(false);
    void onToppedUp();
  });

  if (!hasBadge) {
    return (
      <KeyboardScrollView style={gStyles.utils.mainBackgroundFlex}>
        <PvWarning text={t('CLICK_&_COLLECT_NO_BADGE')} />
        <LogInWithBadge account={account} onDone={onLinked} />
      </KeyboardScrollView>
    );
  }
  // An operator that writes its amounts as texts lets people order without money.
  if (balance === 0) {
    const topUp = () => {
      setToppingUp(true);
      void openTopUp(account);
    };
    return (
      <PvPageContent style={gStyles.utils.mainBackground}>
        <PvWarning text={t('CLICK_&_COLLECT_NO_BALANCE')} />
        <PvButton title={t('TOP_UP')} onPress={topUp} style={gStyles.mh16} />
      </PvPageContent>
    );
  }
  if (!orderPage) return <PvEmptyData />;
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <PvButton borderFlat title={t('NEW_ORDER')} onPress={() => page.current?.reload()} style={styles.newOrder} />
      <LoadingWebView ref={page} source={{ uri: orderPage }} />
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  newOrder: { alignSelf: 'center', marginVertical: wx(8), paddingHorizontal: wx(24) },
});
