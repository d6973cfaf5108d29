import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { matchesSearch } from '~/components/matchesSearch';
import { type FeedItem, PvFeedList } from '~/components/PvFeedList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import type { PeopleEntry, PeoplePickerProps } from '~/components/peoplePicker';
import { SelectableUser } from '~/components/SelectableUser';
import { getUserName } from '~/core/people';
import type { ScreenProps } from '~/navigation/types';
import { Meteor } from '~/server/meteor';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { canFinish, choose, getEntryId, searchSections, startChoice } from './choiceRules';
import { useAnswer } from './useAnswer';
import { useSeenUsers } from './useSeenUsers';

type AddPeopleScreenProps = PeoplePickerProps &
  Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle' | 'setNavSubtitle'>;

/** Chooses people of a building. */
const AddPeopleScreen = (props: AddPeopleScreenProps) => {
  const { condoId, type, filterCriteria, participants = [], onlyOne, hideMe, prependItems = [] } = props;
  const { title, navSubTitle, setButtons, setNavTitle, setNavSubtitle } = props;
  const users = useSeenUsers();
  const [typed, setTyped] = useState('');
  const [choice, setChoice] = useState(() => startChoice(props.selectedUsers));

  const isReady = canFinish(choice, props);
  const { answer, isAnswering } = useAnswer(
    isReady ? choice.ids.map((id) => users[id] ?? { _id: id }) : undefined,
    props,
  );
  useDoneButton(setButtons, answer, {
    value: choice.nextButtonText ?? props.doneText ?? t('DONE'),
    disabled: isAnswering || !isReady,
  });
  useEffect(() => {
    if (title) setNavTitle(title);
    if (navSubTitle) setNavSubtitle(navSubTitle);
  }, [title, navSubTitle, setNavTitle, setNavSubtitle]);

  const renderChoice = (id: string, user: PeopleEntry | string, entry?: PeopleEntry) => (
    <SelectableUser
      user={user}
      userId={id}
      selected={choice.ids.includes(id)}
      disabled={participants.includes(id)}
      multi={!onlyOne}
      group={entry?.group}
      exclusive={entry?.exclusive}
      nextButtonText={entry?.nextButtonText}
      onPress={(_, isChosen, group, exclusive, nextButtonText) =>
        setChoice((former) => choose(former, { id, isChosen, group, exclusive, nextButtonText }, onlyOne))
      }
    />
  );
  const renderItem = ({ item }: { item: FeedItem }) => {
    if (!item.itemId) {
      const entry = item as PeopleEntry;
      return renderChoice(getEntryId(entry), entry.label ?? entry, entry);
    }
    if (participants.includes(item.itemId) || (hideMe && item.itemId === Meteor.userId)) return null;
    const user = users[item.itemId];
    return user ? renderChoice(item.itemId, user) : <View style={{ height: wx(10) }} />;
  };

  const present = participants
    .flatMap((id) => users[id] ?? [])
    .filter((user) => matchesSearch(getUserName(user), typed));
  return (
    <PvPageContent iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={(text) => setTyped(text.trim())} />
      <PvFeedList
        subscription="condo-users"
        condoId={condoId ?? 'all'}
        pageSize={5}
        filterCriteria={{ type, ...filterCriteria, name: typed || undefined }}
        autoreload
        prependItems={searchSections(prependItems, typed)}
        header={
          <View>
            {present.map((user) => (
              <SelectableUser key={user._id} user={user} userId={user._id} selected disabled onPress={() => {}} />
            ))}
          </View>
        }
        extraData={[users, choice]}
        renderItem={renderItem}
        noDataWithHeader
        noFilterResultsText={t('NO_BREAK_RESULT')}
        renderNoData={props.renderNoData}
      />
    </PvPageContent>
  );
};
export default AddPeopleScreen;
