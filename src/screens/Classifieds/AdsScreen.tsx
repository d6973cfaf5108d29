import { PvScrollableTabBarView } from '~/components/PvScrollableTabBarView';
import { PvWarning } from '~/components/PvWarning';
import { useBadgeCount, useCondo, usePermission } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { AdsTab } from './components/AdsTab';

const writeAd = () => showModal({ screen: 'classifieds.update' });

/** What the people of a building sell, give away and look for. */
const AdsScreen = ({ setButtons }: Pick<ScreenProps, 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const canSeeAds = usePermission('ads.see');
  const canWriteAds = usePermission('ads.write');
  const [ads, myAds] = [useBadgeCount('ads'), useBadgeCount('myads')];

  const canAdd = Boolean(condoId) && canSeeAds && canWriteAds;
  usePictureButtons(setButtons, [
    canAdd && { value: 'add', testID: 'new-ad-button', 'aria-label': t('CREATE_NEW_ADS'), onPress: writeAd },
  ]);

  if (!condoId) return <PvWarning text={t('SELECT_BUILDING_ADS')} />;
  const tab = { condoId, onWrite: canWriteAds ? writeAd : undefined };
  return (
    <PvScrollableTabBarView badgesCounter={[ads + myAds, myAds]} testIds={['ads-feed-tab', 'my-ads-tab']}>
      <AdsTab {...tab} tabLabel={t('ADS_FEED')} subscription="ads-feed" emptySubtitle={t('ADS_NEW_SUB')} />
      <AdsTab {...tab} tabLabel={t('ADS_MY')} subscription="myads-feed" emptySubtitle={t('MY_ADS_NEW_SUB')} />
    </PvScrollableTabBarView>
  );
};
export default AdsScreen;
