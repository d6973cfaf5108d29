/*
 * Lists a building's guests with a search line above, and hands a pressed guest to onSelect. The
 * typed text is cleaned and then sent as part of the query, so the server does the searching and
 * not this component.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { PvFilterLine } from '~/components/PvFilterLine';
import { PvGqlFeedList } from '~/components/PvGqlFeedList';
import { useCondo } from '~/core/buildings';
import { cleanSearchText } from '~/core/texts';
import { type NewGuestFragment, useGetGuestListNewQuery, useGetGuestSettingsQuery } from '~/graphql';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { GuestListItem } from './components/GuestListItem';
import { inviteGuest } from './guestHelpers';

interface GuestListTabProps {
  tabLabel?: string;
  onSelect: (guest: NewGuestFragment) => void;
}

/** The people whom the building knows as guests: a page of the home, and the choice of whom to invite again. */
const GuestListTab = ({ onSelect }: GuestListTabProps) => {
  const condoId = useCondo().id ?? '';
  const [text, setText] = useState('');
  // Undefined until the settings arrive. The rows depend on it as well as on their guest, which is
  // why the list also gets it as extraData.
  const config = useGetGuestSettingsQuery({ variables: { condoId } }).data?.query?.guestFields;
  // The pager is the query hook itself, not its result, so running it is left to the list. An
  // empty result has two meanings: with a search text nothing matched, and without one there are
  // no guests yet, so just that case offers the invitation button.
  return (
    <View style={gStyles.utils.flex1}>
      <PvFilterLine
        TopBorder
        bottomBorder
        placeholder={t('SEARCH')}
        onChangeText={(typed) => setText(cleanSearchText(typed).trim())}
      />
      <PvGqlFeedList<NewGuestFragment>
        pager={useGetGuestListNewQuery}
        params={{ condoId }}
        searchBy={{ text }}
        count
        fetchPolicy="network-only"
        extraData={config}
        noDataText={
          text
            ? { imageName: 'noResult', title: t('VM__EMPTY_RESULT_TITLE'), subtitle: t('VM__EMPTY_RESULT_SUBTITLE') }
            : {
                imageName: 'noResult',
                title: t('GUEST__EMPTY_STATE_TITLE'),
                subtitle: t('GUEST__EMPTY_STATE_SUBTITLE'),
                buttonText: t('ROLE_RIGHT__GUEST_INVITE'),
                // Called without a guest, unlike on the detail screen, as there is nobody to fill
                // in.
                onPress: () => void inviteGuest(),
              }
        }
        renderItem={({ item }) => <GuestListItem guest={item} onPress={onSelect} config={config} />}
      />
    </View>
  );
};
export default GuestListTab;
