import { View } from 'react-native';
import { DovraFlatlist } from '~/components/DovraFlatlist';
import { Loaded } from '~/components/Loaded';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { TCGVideoCard } from './components/TCGVideoCard';
import { getVideoByCategory } from './tcgService';

interface VideoCategoryProps {
  categoryID: string;
  categoryDescription?: string;
}

/** The films of a category. */
const TCGVideoCategoryDetailScreen = ({ categoryID, categoryDescription }: VideoCategoryProps) => {
  const { id: condoId } = useCondo();
  const videos = useLoadable(async () => (await getVideoByCategory(condoId, categoryID)) ?? [], [condoId, categoryID]);
  return (
    <PvPageContent border>
      <Loaded from={videos}>
        {(videoList) => (
          <DovraFlatlist
            data={videoList}
            numColumns={2}
            empty={{ title: t('TCG__NO_VIDEOS_TITLE'), subtitle: t('TCG__NO_VIDEOS_SUBTITLE') }}
            columnWrapperStyle={gStyles.ph8}
            ListHeaderComponent={
              <View style={[gStyles.ph16, gStyles.pv8, { gap: wx(8) }]}>
                <PvText title={categoryDescription} style={gStyles.text.regular16} />
                <PvText
                  title={`${videoList.length} ${t('TCG__AVAILABLE_VIDEO', { count: videoList.length })}`}
                  style={gStyles.text.bold14}
                />
              </View>
            }
            renderItem={({ item, index }) => <TCGVideoCard item={item} index={index} />}
          />
        )}
      </Loaded>
    </PvPageContent>
  );
};
export default TCGVideoCategoryDetailScreen;
