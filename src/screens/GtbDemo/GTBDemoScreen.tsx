/*
 * Holds the sample spaces for the whole demonstration and opens its lists. The nearby search, the
 * favourites and all spaces each receive the current spaces together with changeFavStatus. The
 * lists work on copies of their own and report each toggle back, which keeps the count on this
 * page right. Without a building, a picker is shown instead.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { pushScreen, showModal } from '~/navigation/operations';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { createDemoSpaces, listSpaces, toggleFavourite } from './demoSpaces';
import type { ChangeFavStatus } from './useDemoSpaces';

/** The home of the demonstration, which keeps the favourites while it is open. */
const GTBDemoScreen = () => {
  const { id } = useCondo();
  // The function itself is passed, so React calls it for the first render and not again. Leaving
  // the screen discards the state, and the next visit begins with the initial favourites.
  const [allSpaces, setAllSpaces] = useState(createDemoSpaces);
  // Works from the current state, not from the spaces of the render that created it. Opened
  // screens hold on to this callback, and several toggles through the same one must add up.
  const changeFavStatus: ChangeFavStatus = (space) => setAllSpaces((current) => toggleFavourite(current, space.id));
  // Has to stay below the hooks, which React needs to run in the same order on each render.
  if (!id) return <CondoPicker hideSelectAll dontDismiss module="gtb_demo" right="see" />;

  const spaces = listSpaces(allSpaces);
  const favourites = spaces.filter(({ isFav }) => isFav).length;
  const openNearby = () => {
    // Filtered at the moment of pressing, so the modal starts with the latest favourites. With the
    // sample data these are the nine spaces with ids 7 to 15.
    const nearbySpaces = spaces.filter(({ isNearby }) => isNearby);
    void showModal({ screen: 'gtb_demo.nearbySpaces', passProps: { nearbySpaces, changeFavStatus } });
  };
  // The first count follows the state and starts at 3. The 16 is written out: four floors with
  // four spaces each, so it must be changed along with the sample data.
  const rows = [
    {
      title: t('FAVORITE'),
      end: `${favourites} ${t('SELECTED', { count: favourites })}`,
      open: () =>
        pushScreen({ screen: 'gtb_demo.favoriteList', passProps: { favoriteSpaces: allSpaces, changeFavStatus } }),
    },
    {
      title: t('ALL_SPACES'),
      end: `16 ${t('AVAILABLE_SPACE').toLowerCase()}`,
      open: () => pushScreen({ screen: 'gtb_demo.allSpaces', passProps: { spaces: allSpaces, changeFavStatus } }),
    },
  ];
  return (
    <PvPageContent border>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.search}>
          <PvImage name="empty" style={styles.picture} />
          <PvText role="heading" title={t('NEARBY_SPACES')} style={gStyles.text.bold18} />
          <PvText
            title={t('SEARCH_NEARBY_SPACES_CONNECTED')}
            style={[gStyles.text.regular14, gStyles.text.center, gStyles.mv8]}
          />
          <PvButton borderFlat title={t('SEARCH_NEARBY_SPACES')} onPress={openNearby} style={styles.button} />
        </View>
        <PvHeader title={t('SPACES')} containerStyle={styles.header} />
        {rows.map(({ title, end, open }) => (
          <PvArrowContainer
            key={title}
            paddingHorizontal={16}
            onPress={() => void open()}
            endText={<PvText title={end} style={[gStyles.text.gray14, gStyles.text.right]} />}
          >
            <PvText title={title} style={gStyles.text.regular14} />
          </PvArrowContainer>
        ))}
      </ScrollView>
    </PvPageContent>
  );
};
export default GTBDemoScreen;

const styles = StyleSheet.create({
  page: { flexGrow: 1, backgroundColor: color.background.white },
  search: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: wx(16) },
  picture: { width: wx(300), height: wx(200), marginBottom: wx(16) },
  button: { alignSelf: 'stretch', marginTop: wx(16) },
  header: { ...gStyles.border.bottom, backgroundColor: color.background.gray },
});
