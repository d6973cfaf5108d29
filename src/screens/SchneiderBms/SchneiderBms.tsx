/*
 * Lists the spaces of the current building, narrowed by a search text, a part of the building and
 * a floor. One state holds these choices together with the building they were made in. The search
 * line and the filters both write to it through `search`, and the list's query reads `searchBy`,
 * which is derived from it on each render.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvList } from '~/components/PvList';
import type { SearchBarHandle } from '~/components/PvSearchBar';
import { useCondo } from '~/core/buildings';
import { ScSpaceListDocument, type ScSpaceQueryInput } from '~/graphql';
import { useGqlList } from '~/server/gqlLists';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { Filters } from './components/Filters';
import { SpaceCard } from './components/SpaceCard';

/** The spaces of the building whose light, air and blinds can be set. */
const SchneiderBms = () => {
  const condoId = useCondo().id ?? '';
  // Keeping the building beside the choice lets a switch be noticed while rendering: text "x" and
  // a floor chosen in A become just "x" in B. The state is then set for B, and as the ids match
  // from there on, the rendering settles.
  const [chosen, setChosen] = useState({ condoId, searchBy: { text: '' } as ScSpaceQueryInput });
  // Another building is never asked for the former one's floor, not even once.
  const searchBy = chosen.condoId === condoId ? chosen.searchBy : { text: chosen.searchBy.text };
  // Replaces the whole choice, so a caller has to spread in whatever must stay.
  const search = (next: ScSpaceQueryInput) => setChosen({ condoId, searchBy: next });
  // Nor does that floor come back with its building.
  if (chosen.condoId !== condoId) search(searchBy);
  const searchBar = useRef<SearchBarHandle>(null);
  // The bar is cleared through its handle, and the state with it, so that the text shown and the
  // query agree.
  const reset = () => {
    searchBar.current?.clear();
    search({});
  };
  const source = useGqlList(ScSpaceListDocument, { condoId, pageSize: 20, searchBy });
  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine
        ref={searchBar}
        TopBorder
        placeholder={t('SEARCH')}
        value={searchBy.text ?? ''}
        onChangeText={(text) => search({ ...searchBy, text: text.trim() })}
      />
      <Filters
        key={condoId}
        condoId={condoId}
        filters={searchBy}
        onChange={(filters) => search({ ...filters, text: searchBy.text })}
        reset={reset}
      />
      <PvList source={source} ItemTemplate={SpaceCard} emptyState={<PvEmptyData title={t('NO_BREAK_RESULT')} />} />
    </View>
  );
};
export default SchneiderBms;
