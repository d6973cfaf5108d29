import { useState } from 'react';
import { ScrollView } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { UserDocument } from '~/server/meteor/documents';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import {
  type FilterValue,
  getKnownValues,
  getStartOptions,
  type ManagerFilterOptions,
  type ManagerFilterType,
  nameChoice,
} from './managerFilters';

interface ManagerFilterProps extends Pick<ScreenProps, 'setButtons'> {
  /** Receives the options each time the user is done with them: this screen stays below their results. */
  onDone: (options: ManagerFilterOptions) => void;
}

interface FilterRowProps {
  label: string;
  /** Empty when the bookings aren't narrowed by this. */
  choice: string;
  allText: string;
  onPress: () => void;
}

const FilterRow = ({ label, choice, allText, onPress }: FilterRowProps) => (
  <PvArrowContainer
    paddingHorizontal={16}
    onPress={onPress}
    endText={
      <PvText
        title={choice || allText}
        numberOfLines={1}
        style={[choice ? gStyles.text.regular14 : gStyles.text.gray14, gStyles.text.right, gStyles.utils.flex1]}
      />
    }
  >
    <PvText title={label} style={gStyles.text.regular14} />
  </PvArrowContainer>
);

/** Narrows the bookings that a manager sees. */
const ManagerFilter = ({ setButtons, onDone }: ManagerFilterProps) => {
  const { id } = useCondo();
  const [options, setOptions] = useState(() => getStartOptions(id ?? ''));
  const [values, setValues] = useState<Partial<Record<ManagerFilterType, FilterValue[]>>>({});
  const [people, setPeople] = useState<UserDocument[]>([]);
  const { condoId } = options;
  const change = (changes: Partial<ManagerFilterOptions>) => setOptions((current) => ({ ...current, ...changes }));
  useDoneButton(setButtons, () => onDone(options));

  /** A row that opens a list; `read` makes an option of the chosen ids. */
  const getRow = <Type extends ManagerFilterType>(
    type: Type,
    title: string,
    read: (ids: string[]) => ManagerFilterOptions[Type],
  ) => {
    const selectedKeys = [options[type] ?? []].flat().filter(Boolean);
    const open = () =>
      showModal({
        screen: 'reservations.managerFilter.filterList',
        title,
        passProps: {
          type,
          condoId,
          selectedKeys,
          selectUniqueValue: !Array.isArray(options[type]),
          onDone: (ids: string[], listed: FilterValue[]) => {
            change({ [type]: read(ids) });
            setValues((current) => ({ ...current, [type]: listed }));
          },
        },
      });
    return { choice: nameChoice(selectedKeys, getKnownValues(type, condoId) ?? values[type]), onPress: open };
  };
  const choosePerson = () =>
    showModal({
      screen: 'modal.addPeople',
      title: t('SELECT'),
      passProps: {
        onlyOne: true,
        type: 'reservation',
        condoId,
        selectedUsers: options.userIds,
        onDone: (chosen: UserDocument[]) => {
          setPeople(chosen);
          change({ userIds: chosen.map(({ _id }) => _id) });
        },
      },
    });

  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      <ScrollView>
        <FilterRow
          label={t('DATE')}
          allText={t('ALL_BOOK')}
          {...getRow('dateFilter', t('DATE'), ([date]) => (date as ManagerFilterOptions['dateFilter']) ?? 'all')}
        />
        <FilterRow
          label={t('STATUS')}
          allText={t('RESERVATION_ALL_STATUS')}
          {...getRow('statuses', t('STATUS'), (ids) => ids)}
        />
        <FilterRow
          label={t('COMPANIES')}
          allText={t('ALL_COMPANIES')}
          {...getRow('companyIds', t('COMPANY'), (ids) => ids)}
        />
        <FilterRow
          label={t('RESOURCE_TYPE')}
          allText={t('ALL_RESOURCE_TYPE')}
          {...getRow('types', t('RESOURCE_TYPE'), (ids) => ids)}
        />
        <FilterRow
          label={t('SPECIFIC_RESOURCE')}
          allText={t('ALL_RESOURCE')}
          {...getRow('resourceId', t('RESOURCES'), ([resourceId]) => resourceId)}
        />
        <FilterRow
          label={t('USER')}
          allText={t('ALL_USERS')}
          choice={people.map(({ profile }) => profile?.firstname ?? '').join(',')}
          onPress={choosePerson}
        />
      </ScrollView>
    </PvPageContent>
  );
};
export default ManagerFilter;
