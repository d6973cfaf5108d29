/*
 * Draws one space of the list as a card and opens its screen when pressed. `hasTargetedDevice`
 * decides whether the card can be pressed and how it is coloured; null or undefined counts as
 * false.
 */
import { StyleSheet } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import type { ScSpacesListFragment } from '~/graphql';
import { pushScreenFromTab } from '~/navigation/operations';
import type { ListItem } from '~/server/gqlLists';
import { color, gStyles, wx } from '~/theme';

type Page = NonNullable<ScSpacesListFragment['page']>;
/**
 * The generated types allow null for the page and its items, so both are stripped before the type
 * of one item is taken.
 */
type Space = NonNullable<Page['items']>[number];

/**
 * Hands over just the three fields that `TopNavigator` declares for its `info`, not the whole list
 * item. The label goes along so that the title can be set before the devices have been loaded.
 */
const open = ({ _id, label, hasTargetedDevice }: Space) =>
  void pushScreenFromTab({
    tab: 'schneiderApi.index',
    screen: 'schneiderApi.nav',
    screenProps: { info: { _id, label, hasTargetedDevice } },
  });

/** Leads to the space, where there is something to set. */
export const SpaceCard = ({ value: space }: { value: ListItem<Space> }) => (
  <PvArrowContainer
    hideBorder
    paddingHorizontal={16}
    disabled={!space.hasTargetedDevice}
    onPress={() => open(space)}
    style={[styles.card, !space.hasTargetedDevice && styles.inactive]}
  >
    <PvText title={space.label ?? ''} numberOfLines={2} style={gStyles.text.regular16} />
  </PvArrowContainer>
);

const styles = StyleSheet.create({
  card: {
    minHeight: 56,
    alignItems: 'center',
    marginHorizontal: wx(16),
    marginTop: wx(8),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    backgroundColor: color.background.white,
  },
  inactive: { backgroundColor: color.inactive },
});
