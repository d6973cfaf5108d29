/*
 * Lists the favourite spaces under a header for each type. It filters its own copy of all floors
 * on each render, so a space whose star is removed in the detail screen leaves the list at once.
 */
import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { color } from '~/theme';
import { t } from '~/translations';
import { DemoSpaceRow } from './components/DemoSpaceRow';
import { type DemoFloors, demoTypes, listSpaces } from './demoSpaces';
import { type ChangeFavStatus, useDemoSpaces } from './useDemoSpaces';

interface GTBFavoriteListProps {
  favoriteSpaces: DemoFloors;
  changeFavStatus?: ChangeFavStatus;
}

/** The favourites by what they are for. */
const GTBFavoriteList = ({ favoriteSpaces, changeFavStatus }: GTBFavoriteListProps) => {
  const { spaces, openSpace } = useDemoSpaces(favoriteSpaces, changeFavStatus);
  const favourites = listSpaces(spaces).filter(({ isFav }) => isFav);
  // A space stores its type already translated, hence the comparison with t(type). Types without
  // favourites get no header. The initial favourites 2, 7 and 8 give offices with 7, meeting rooms
  // with 2 and common area with 8, while coworking spaces are left out.
  const groups = demoTypes
    .map((type) => ({ title: t(type), members: favourites.filter(({ resourceType }) => resourceType === t(type)) }))
    .filter(({ members }) => members.length > 0);
  return (
    <ScrollView style={styles.list}>
      {groups.map(({ title, members }) => (
        <Fragment key={title}>
          <PvHeader title={title} containerStyle={styles.header} />
          {members.map((space) => (
            <DemoSpaceRow
              key={space.id}
              title={space.floor}
              subtitle={space.spaceName}
              end={<PvImage name="starFull" />}
              onPress={() => openSpace(space)}
            />
          ))}
        </Fragment>
      ))}
    </ScrollView>
  );
};
export default GTBFavoriteList;

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: color.background.white },
  header: { backgroundColor: color.background.gray },
});
