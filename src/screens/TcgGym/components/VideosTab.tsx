import { StyleSheet, View } from 'react-native';
import { DovraFlatlist } from '~/components/DovraFlatlist';
import { ElevatedCard } from '~/components/ElevatedCard';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { pushScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { GymCategory } from '../tcgService';
import type { TcgGym } from '../useTcgGym';
import { GymPicture } from './GymPicture';

const TCGVideoCategoryCard = ({ category, onPress }: { category: GymCategory; onPress: () => void }) => {
  const { primary } = useCondoColors();
  const { name, image } = category;
  return (
    <ElevatedCard>
      <PvTouchable onPress={onPress} style={styles.card}>
        <GymPicture address={image} style={styles.picture} />
        <View style={[styles.band, { backgroundColor: primary }]}>
          <PvText title={name} style={[gStyles.text.boldWhite14, gStyles.text.center, { color: getToneOn(primary) }]} />
        </View>
      </PvTouchable>
    </ElevatedCard>
  );
};

/** The kinds of films that the gym has. */
export const VideosTab = ({ categories }: Pick<TcgGym, 'categories'>) => (
  <PvPageContent iphoneXMargin style={gStyles.ph8}>
    <Loaded
      from={categories}
      empty={
        <PvEmptyData
          displayNoDataImage={false}
          title={t('TCG__NO_VIDEOS_TITLE')}
          subtitle={t('TCG__NO_VIDEOS_SUBTITLE')}
        />
      }
    >
      {(known) => (
        <DovraFlatlist
          data={known}
          numColumns={2}
          renderItem={({ item }) => (
            <TCGVideoCategoryCard
              category={item}
              onPress={() =>
                void pushScreen({
                  screen: 'dizEruveroruRar.video.categoryDetail',
                  passProps: { categoryID: item._id, categoryDescription: item.description },
                })
              }
            />
          )}
        />
      )}
    </Loaded>
  </PvPageContent>
);

const styles = StyleSheet.create({
  card: { width: wx(160), overflow: 'hidden', borderRadius: 10 },
  picture: { width: wx(160), height: wx(80) },
  band: { minHeight: wx(36), justifyContent: 'center', padding: wx(8) },
});
