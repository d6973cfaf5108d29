/*
 * Shows either the floors or the spaces of one floor, with a search bar above. The shape of the
 * spaces prop decides: a record of floors gives the floor list, an array gives the rows of a
 * single floor. Pressing a floor pushes this same screen again with that floor's array. Each level
 * keeps its own copy of the spaces, and a favourite changed further down is passed back up through
 * changeFavStatus.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSearchBar } from '~/components/PvSearchBar';
import type { ScreenProps } from '~/navigation/types';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { DemoSpaceRow } from './components/DemoSpaceRow';
import type { DemoFloor, DemoFloors, DemoSpace } from './demoSpaces';
import { type ChangeFavStatus, useDemoSpaces } from './useDemoSpaces';

interface SearchedRow {
  /** What the search looks at. */
  texts: string[];
  row: ReactNode;
}

/** Finds only what is written exactly so. */
const SearchedRows = ({ rows }: { rows: SearchedRow[] }) => {
  const [text, setText] = useState('');
  // An empty text is contained in any string, so every row with a text shows before something is
  // typed. Case counts: "room" doesn't find "Meeting Rooms".
  const found = rows.filter(({ texts }) => texts.some((one) => one.includes(text)));
  return (
    <View style={gStyles.utils.mainBackgroundFlex}>
      <PvSearchBar bottomBorder placeholder={t('SEARCH')} onChangeText={setText} />
      {found.length > 0 ? (
        <ScrollView keyboardShouldPersistTaps="handled">{found.map(({ row }) => row)}</ScrollView>
      ) : (
        <PvEmptyData title={t('NO_BREAK_RESULT')} />
      )}
    </View>
  );
};

interface ListProps<Spaces> extends Pick<ScreenProps, 'push' | 'setNavTitle'> {
  spaces: Spaces;
  changeFavStatus?: ChangeFavStatus;
}

const Floors = ({ push, ...given }: ListProps<DemoFloors>) => {
  const { spaces, updateFavArray } = useDemoSpaces(given.spaces, given.changeFavStatus);
  const rows = (Object.keys(spaces) as DemoFloor[]).map((floor) => {
    // Passing updateFavArray, not the given callback, updates this list's copy as well as the
    // opener's. Reopening the floor then shows the changed favourite.
    const passProps = { floor, spaces: spaces[floor], changeFavStatus: updateFavArray };
    return {
      texts: [t(floor)],
      row: (
        <DemoSpaceRow
          key={floor}
          title={t(floor)}
          subtitle={t('SPACE_COUNT', { count: spaces[floor].length })}
          onPress={() => void push({ screen: 'gtb_demo.allSpaces', passProps })}
        />
      ),
    };
  });
  return <SearchedRows rows={rows} />;
};

const FloorSpaces = ({ floor, setNavTitle, ...given }: ListProps<DemoSpace[]> & { floor: DemoFloor }) => {
  const { spaces, openSpace } = useDemoSpaces(given.spaces, given.changeFavStatus);
  useEffect(() => setNavTitle(t(floor)), [floor, setNavTitle]);
  const rows = spaces.map((space) => ({
    texts: [space.resourceType, space.spaceName],
    row: (
      <DemoSpaceRow
        key={space.id}
        title={space.resourceType}
        subtitle={space.spaceName}
        onPress={() => openSpace(space)}
      />
    ),
  }));
  return <SearchedRows rows={rows} />;
};

interface GTBAllSpacesProps extends ListProps<DemoFloors | DemoSpace[]> {
  /** Without it, all floors are listed. */
  floor?: DemoFloor;
}

/** The floors, or the spaces of one of them. */
const GTBAllSpaces = ({ floor, spaces, ...props }: GTBAllSpacesProps) => {
  // The two lists are separate components because each calls its own hooks. An array without a
  // floor renders nothing.
  if (Array.isArray(spaces)) return floor && <FloorSpaces {...props} floor={floor} spaces={spaces} />;
  return <Floors {...props} spaces={spaces} />;
};
export default GTBAllSpaces;
