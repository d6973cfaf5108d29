import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSwitch } from '~/components/PvSwitch';
import { toggleValue } from '~/core/values';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { color, gStyles, wx } from '~/theme';

interface Filter {
  /** Also says which one it is. */
  name: string;
  value: boolean;
}

interface FilterCategory extends Filter {
  subCat: Filter[];
}

interface PvFilterModalProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  categories: FilterCategory[];
  /** Receives the categories with what is on now, and then, or without a choice at once, false as the screen closes. */
  onDone: (categories: FilterCategory[] | false) => unknown;
}

const namesOn = (categories: FilterCategory[]) =>
  categories
    .flatMap((category) => [category, ...category.subCat])
    .filter(({ value }) => value)
    .map(({ name }) => name);

/** Switches categories on and off, and what they are divided into. */
const PvFilterModal = ({ categories, onDone, componentId, setButtons }: PvFilterModalProps) => {
  const [chosen, setChosen] = useState(() => namesOn(categories));
  const isOn = (name: string) => chosen.includes(name);
  const toggle = (name: string) => setChosen(toggleValue(chosen, name));

  useDoneButton(setButtons, () => {
    onDone(
      categories.map((category) => ({
        ...category,
        value: isOn(category.name),
        subCat: category.subCat.map((filter) => ({ ...filter, value: isOn(filter.name) })),
      })),
    );
    dismissModal(componentId);
  });
  const leave = useEffectEvent(() => void onDone(false));
  useEffect(() => () => leave(), []);

  return (
    <PvPageContent border iphoneXMargin style={styles.page}>
      <ScrollView>
        {categories.map(({ name, subCat }) => (
          <View key={name} style={gStyles.mb8}>
            <PvSwitch title={name} value={isOn(name)} onValueChange={() => toggle(name)} containerStyle={styles.row} />
            {subCat.map((filter) => (
              <PvCheckboxRow
                key={filter.name}
                reverseRow
                label={filter.name}
                checked={isOn(filter.name)}
                disabled={!isOn(name)}
                onSelect={() => toggle(filter.name)}
                style={[styles.row, !isOn(name) && styles.disabled]}
              />
            ))}
          </View>
        ))}
      </ScrollView>
    </PvPageContent>
  );
};
export default PvFilterModal;

const styles = StyleSheet.create({
  page: { paddingTop: wx(16), backgroundColor: color.mainBackground },
  row: { ...gStyles.border.bottom, backgroundColor: color.background.white },
  disabled: { opacity: 0.6 },
});
