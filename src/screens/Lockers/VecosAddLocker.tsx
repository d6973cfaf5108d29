/*
 * Lets the user choose a section, then a locker group and a locker bank, and passes the three on
 * as filters to the search screen. The choice object is the single state behind it: the fields are
 * rebuilt from it on each render, and each new value goes through changeChoice before it is
 * stored. Groups and banks are both drawn from one list of allocatables, which is asked for once a
 * section is chosen. The button stays disabled until isComplete accepts the choice.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomSelectInput, type SheetOption } from '~/components/BottomSelectInput';
import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { PvButton } from '~/components/PvButton';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useVecosGetAllocatablesQuery, useVecosGetSectionsQuery } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { gStyles, hx, wx } from '~/theme';
import { t } from '~/translations';
import {
  changeChoice,
  isComplete,
  type LockerChoice,
  mapLockerBanksToSelectOptions,
  mapLockerGroupsToSelectOptions,
  mapSectionsToSelectOptions,
} from './lockerOptions';

/**
 * The key does double work: it reads the current value out of the choice and names the property
 * that a new value is written to.
 */
interface Field {
  key: keyof LockerChoice;
  title: string;
  placeholder: string;
  icon: string;
  testID: string;
  options: SheetOption<string>[];
}

/**
 * Gives an empty text when nothing is chosen or when the value is not among the options, for
 * example while these are still loading.
 */
const getLabelByValue = (options: readonly SheetOption<string>[], value?: string) =>
  options.find((option) => option.value === value)?.label ?? '';

/** Narrows down which locker to rent: where it is, of which type, in which bank. */
const VecosAddLocker = () => {
  const condoId = useCondo().id ?? '';
  const [choice, setChoice] = useState<LockerChoice>({});
  // An unset section becomes an empty string, which skips the second query and keeps the two lower
  // fields disabled.
  const { sectionId = '', lockerGroupId, lockerBankId } = choice;
  const sections = useVecosGetSectionsQuery({ variables: { condoId } });
  const pairs = useVecosGetAllocatablesQuery({ variables: { condoId, sectionId }, skip: !sectionId });
  // While that query is skipped or has no data yet, both mappers get an empty list instead of
  // undefined.
  const offered = pairs.data?.vecosGetAllocatables ?? [];

  // The order counts beyond the layout: search keeps it, and the next screen reads the group from
  // the second place and the bank from the third. The group options are made with the chosen bank
  // and the bank options with the chosen group, so each can depend on the other.
  const fields: Field[] = [
    {
      key: 'sectionId',
      title: t('VECOSAPI__ARIA'),
      placeholder: t('VECOSAPI__ARIA_PLACEHOLDER'),
      icon: 'location',
      testID: 'vecos-api-add-sector',
      options: mapSectionsToSelectOptions(sections.data?.vecosGetSections ?? []),
    },
    {
      key: 'lockerGroupId',
      title: t('VECOSAPI__TYPE'),
      placeholder: t('VECOSAPI__TYPE_PLACEHOLDER'),
      icon: 'tabbarAds',
      testID: 'vecos-api-add-type',
      options: mapLockerGroupsToSelectOptions(offered, lockerBankId),
    },
    {
      key: 'lockerBankId',
      title: t('VECOSAPI__LOCKERBANK'),
      placeholder: t('VECOSAPI__LOCKERBANK_PLACEHOLDER'),
      icon: 'grid',
      testID: 'vecos-api-add-bank',
      options: mapLockerBanksToSelectOptions(offered, lockerGroupId),
    },
  ];
  const search = () => {
    // The labels are looked up here, since the options are at hand only on this screen; the next
    // one gets plain texts and ids.
    const filters = fields.map(({ key, title, options }) => ({
      title,
      label: getLabelByValue(options, choice[key]),
      value: choice[key] ?? '',
    }));
    void pushScreen({ screen: 'vecosApi.addLockerSearch', passProps: { filters } });
  };
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <View style={gStyles.utils.flex1}>
        <Loaded from={sections}>
          <ScrollView>
            {fields.map(({ key, title, placeholder, icon, testID, options }) => (
              <BottomSelectInput
                key={key}
                isChevronEnabled
                modalTitle={title}
                placeholder={placeholder}
                placeholderIcon={icon}
                testID={testID}
                options={options}
                value={choice[key]}
                isLoading={key !== 'sectionId' && pairs.loading}
                disabled={key !== 'sectionId' && !sectionId}
                onChange={(value) => setChoice(changeChoice(choice, { [key]: value }))}
                style={styles.field}
              />
            ))}
            {pairs.error && <LoadFailure isFooter onRetry={() => void pairs.refetch().catch(() => undefined)} />}
          </ScrollView>
        </Loaded>
      </View>
      <View style={styles.bar}>
        <PvButton
          title={t('VECOSAPI__SEARCH')}
          testID="vecos-api-add-search-btn"
          disabled={!isComplete(choice)}
          useDisabledStyle
          onPress={search}
        />
      </View>
    </PvPageContent>
  );
};
export default VecosAddLocker;

const styles = StyleSheet.create({
  field: { ...gStyles.border.bottom, minHeight: hx(60), paddingHorizontal: wx(16) },
  bar: { ...gStyles.border.top, padding: wx(16) },
});
