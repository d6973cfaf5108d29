import { useState } from 'react';
import { View } from 'react-native';
import { PvFeedList } from '~/components/PvFeedList';
import { PvSearchBar } from '~/components/PvSearchBar';
import { useRawCollection } from '~/server/meteor';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { AdsCard } from './AdsCard';

interface AdsTabProps {
  tabLabel: string;
  subscription: 'ads-feed' | 'myads-feed';
  condoId: string;
  emptySubtitle: string;
  /** Given to who may write an ad. */
  onWrite?: () => void;
}

/** All ads of a building, or the user's own, with a search of their own. */
export const AdsTab = ({ subscription, condoId, emptySubtitle, onWrite }: AdsTabProps) => {
  const ads = useRawCollection('ClassifiedsAds');
  const [searchText, setSearchText] = useState('');
  return (
    <View style={gStyles.utils.flex1}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setSearchText} />
      <PvFeedList
        // Another building's ads take the place of these at once.
        key={condoId}
        autoreload
        preventCleanItems
        subscription={subscription}
        condoId={condoId}
        pageSize={5}
        filterCriteria={searchText ? { searchText } : undefined}
        watchPermissions={['ads.see']}
        watchModule="classifieds"
        watchCollections={['ClassifiedsAds']}
        noFilterResultsText={t('NO_BREAK_RESULT')}
        noDataText={{ title: t('ADS_NEW'), subtitle: emptySubtitle }}
        noDataButtonList={onWrite && [{ buttonText: t('CREATE_NEW_ADS'), onPress: onWrite }]}
        renderItem={({ item }) => {
          const ad = ads[item.itemId];
          return ad ? <AdsCard isNewFeedStyle hideTargetLabel data={ad} date={item.date as Date} /> : null;
        }}
      />
    </View>
  );
};
