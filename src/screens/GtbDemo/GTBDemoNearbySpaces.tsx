/*
 * Lists the nearby spaces as cards, each with its name, a star and its four values. The cards come
 * from the list's own copy of the spaces, so a favourite changed in the detail screen shows here
 * on return. Pressing a card opens that detail screen.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { type DemoSpace, demoValues } from './demoSpaces';
import { type ChangeFavStatus, useDemoSpaces } from './useDemoSpaces';

interface GTBDemoNearbySpacesProps {
  /**
   * Already filtered by the opener; no check of isNearby follows here.
   */
  nearbySpaces: DemoSpace[];
  changeFavStatus?: ChangeFavStatus;
}

/** The spaces around the user, each with what is set there. */
const GTBDemoNearbySpaces = ({ nearbySpaces, changeFavStatus }: GTBDemoNearbySpacesProps) => {
  // The copy is taken on the first render, so a later change of the nearbySpaces prop wouldn't
  // reach the cards. Updates arrive through the callback that openSpace hands to the detail
  // screen.
  const { spaces, openSpace } = useDemoSpaces(nearbySpaces, changeFavStatus);
  // The value lines follow the order of demoValues. The space with id 8, for example, reads 50%,
  // 38°C, 70% and 80%. A space that stops being a favourite keeps its card and gets an empty star,
  // which has no spoken label.
  return (
    <FlatList
      data={spaces}
      keyExtractor={({ id }) => `${id}`}
      style={styles.list}
      contentContainerStyle={gStyles.pb16}
      ListHeaderComponent={<PvHeader title={t('SPACES_LISTED_NEARBY')} containerStyle={styles.header} />}
      renderItem={({ item: space }) => (
        <PvTouchable onPress={() => openSpace(space)} style={styles.card}>
          <View style={styles.name}>
            <PvText title={space.spaceName} style={[gStyles.text.bold14, gStyles.utils.flex1]} />
            <PvImage
              name={space.isFav ? 'starFull' : 'starEmpty'}
              aria-label={space.isFav ? t('FAVORITE') : undefined}
            />
          </View>
          <View style={styles.values}>
            {demoValues.map(({ key, label, unit }) => (
              <View key={key} style={styles.value}>
                <PvImage name={key} size={wx(24)} aria-label={t(label)} />
                <PvText title={`${space[key]}${unit}`} style={gStyles.text.regular14} />
              </View>
            ))}
          </View>
        </PvTouchable>
      )}
    />
  );
};
export default GTBDemoNearbySpaces;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: color.background.gray },
  header: { backgroundColor: color.background.gray },
  card: {
    gap: wx(8),
    marginHorizontal: wx(16),
    marginBottom: wx(8),
    padding: wx(16),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  name: { flexDirection: 'row', alignItems: 'center' },
  values: { gap: wx(4) },
  value: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
});
