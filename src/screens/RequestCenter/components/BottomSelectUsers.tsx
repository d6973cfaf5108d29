import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSelectInput, type BottomSelectInputProps } from '~/components/BottomSelectInput';
import { matchesSearch } from '~/components/matchesSearch';
import { SelectableUserItem } from '~/components/SelectableUserItem';
import { useCondo } from '~/core/buildings';
import { getUserName } from '~/core/people';
import { isEqual } from '~/core/values';
import type { UserListQuery } from '~/graphql/generated/schema';
import { color } from '~/theme';
import { t } from '~/translations';
import { everybody, pressUser } from '../peopleChoice';
import { getCachedUsers } from '../requestCenterService';
import { UsersSelectorGql } from './UsersSelectorGql';

type Look = 'modalTitle' | 'placeholder' | 'variant' | 'required' | 'isChevronEnabled' | 'numberOfLines' | 'testID';
type State = 'disabled' | 'disabledStyle' | 'renderValue' | 'style' | 'placeHolderViewStyle' | 'placeholderTextStyle';

interface BottomSelectUsersProps extends Pick<BottomSelectInputProps, Look | State> {
  /** The selected building unless it is given. */
  condoId?: string | null;
  /** The ids of those who are chosen; "all" stands for every user. */
  value?: readonly string[] | null;
  onChange: (ids: string[]) => void;
  isMultiple?: boolean;
  /** Offers every user at once. */
  allowAll?: boolean;
  /** Which people are offered. */
  filterCriteria?: Omit<UserListQuery, 'text'>;
}

/** What was pressed in the open sheet; it counts as long as the owner's value is the one it began with. */
interface Pending {
  from: readonly string[];
  chosen: string[];
}

const Body = ({ children }: { children?: ReactNode }) => <View style={styles.body}>{children}</View>;

/** A field or a chip that opens the people of a building, to choose one or several of them. */
export const BottomSelectUsers = ({
  condoId,
  value,
  onChange,
  isMultiple = false,
  allowAll = false,
  filterCriteria,
  ...look
}: BottomSelectUsersProps) => {
  const { id: selectedCondoId } = useCondo();
  const [typed, setTyped] = useState('');
  const [pending, setPending] = useState<Pending>();
  const [sheet, setSheet] = useState<{ dismiss(): void }>();
  const initial = value ?? [];
  const chosen = pending && isEqual(pending.from, initial) ? pending.chosen : initial;
  const known = getCachedUsers(initial);

  const choose = (ids: string[]) => {
    setPending({ from: initial, chosen: ids });
    if (!isMultiple) sheet?.dismiss();
  };
  const settle = () => {
    if (!isMultiple && !isEqual(chosen, initial)) onChange([...chosen]);
    setPending(undefined);
    setTyped('');
  };

  const isFound = (name: string) => matchesSearch(name, typed);
  const first = [
    ...(allowAll && isFound(t('ALL_USERS')) ? [{ _id: everybody, user: t('ALL_USERS') }] : []),
    ...known.filter((user) => isFound(getUserName(user))).map((user) => ({ _id: user._id, user })),
  ];
  const renderPeople = () => (
    <UsersSelectorGql
      condoId={condoId ?? selectedCondoId ?? ''}
      filterCriteria={filterCriteria}
      selectedUsers={chosen}
      excludeUsers={known.map(({ _id }) => _id)}
      isMultiple={isMultiple}
      onChange={choose}
      onFilterTextChange={setTyped}
      shouldDisplayNoDataTexts={first.length === 0}
      ListHeaderComponent={
        first.length > 0 ? (
          <View style={styles.first}>
            {first.map(({ _id, user }) => (
              <SelectableUserItem
                key={_id}
                user={user}
                selected={chosen.includes(_id)}
                isMultiple={isMultiple}
                onPress={() => choose(pressUser(chosen, _id, isMultiple))}
              />
            ))}
          </View>
        ) : null
      }
    />
  );

  const nameOf = (id: string) =>
    id === everybody ? t('ALL_USERS') : (known.find(({ _id }) => _id === id)?.profile?.firstname ?? '');
  const shared = {
    ...look,
    extendedOptions: initial.map((id) => ({ value: id, label: nameOf(id) })),
    renderBody: renderPeople,
    renderBodyRootElement: Body,
    onHide: settle,
    myRef: setSheet,
  };
  if (!isMultiple) return <BottomSelectInput {...shared} value={initial[0]} />;
  return (
    <BottomSelectInput
      {...shared}
      isMultiple
      value={initial}
      rightActionEnabled
      rightActionPress={() => choose([])}
      confirmButtonPress={() => onChange([...chosen])}
    />
  );
};

const styles = StyleSheet.create({ body: { flex: 1 }, first: { backgroundColor: color.background.white } });
