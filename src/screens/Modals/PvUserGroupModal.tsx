/*
 * Lets the user mark the groups that may see a post, below an entry that stands for everyone. Each
 * press passes through toggleGroup, which is told the id of that entry so that it can treat it
 * apart from the groups. The done button removes the id again, so the caller receives only ids of
 * groups.
 */
import { useState } from 'react';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { t } from '~/translations';
import { ChoiceRow } from './components/ChoiceRow';
import { OptionContent } from './components/OptionContent';
import { SearchList } from './components/SearchList';
import { toggleGroup } from './selectRules';

interface UserGroup {
  _id: string;
  label: string;
}

interface PvUserGroupModalProps extends Pick<ScreenProps, 'setButtons'> {
  options?: readonly UserGroup[];
  selected?: readonly string[];
  /** Receives the ids of the chosen groups; none stands for everyone. */
  onSelect: (ids: string[]) => void;
}

/**
 * The translated word serves as the id, which therefore must not equal the id of a real group.
 */
const everyone: UserGroup = { _id: t('EVERYONE'), label: t('EVERYONE') };

/** Chooses the groups of people who may see a post. */
const PvUserGroupModal = ({ options = [], selected = [], onSelect, setButtons }: PvUserGroupModalProps) => {
  const [chosen, setChosen] = useState(selected);
  useDoneButton(setButtons, () => {
    // Choosing everyone and choosing nothing both end as an empty list.
    onSelect(chosen.filter((id) => id !== everyone._id));
    dismissModal();
  });
  return (
    <SearchList
      iphoneXMargin
      items={[everyone, ...options]}
      getKey={({ _id }) => _id}
      getText={(group) => (group === everyone ? '' : group.label)}
      renderItem={({ _id, label }) => (
        <ChoiceRow
          multiple
          isChosen={chosen.includes(_id)}
          onPress={() => setChosen(toggleGroup(chosen, _id, everyone._id))}
        >
          <OptionContent label={label} />
        </ChoiceRow>
      )}
    />
  );
};
export default PvUserGroupModal;
