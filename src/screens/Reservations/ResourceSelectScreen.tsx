import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvCheckboxRow } from '~/components/PvCheckboxRow';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { RowList } from '~/components/RowList';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { completeResources, isChosen, type ResourceSelectOption, selectResource } from './resourceChoice';

interface ResourceSelectProps extends Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'> {
  options: ResourceSelectOption[];
  /** Ids, also of what stands on other levels. */
  selectedOptions: string[];
  /** Receives the ids when the user saves them. */
  onDone: (selectedOptions: string[]) => void;
}

/** Chooses what refunded credits are good for; a group opens as a list of its own. */
const ResourceSelectScreen = ({ options, selectedOptions, onDone, ...chrome }: ResourceSelectProps) => {
  const { componentId, push, setButtons } = chrome;
  const [chosen, setChosen] = useState(selectedOptions);
  const save = () => {
    onDone(completeResources(selectedOptions, chosen));
    return popScreen(componentId);
  };
  useDoneButton(setButtons, save, { value: t('SAVE') });

  const countChosen = (members: ResourceSelectOption[]) =>
    members.filter((member) => member.allId && isChosen(chosen, member)).length;
  const openSubscreen = (group: ResourceSelectOption) =>
    push({
      screen: 'reservations.resourceSelect',
      title: group.title,
      passProps: { options: group.childs, selectedOptions: chosen, onDone: setChosen },
    });

  return (
    <PvPageContent border style={gStyles.utils.mainBackgroundFlex}>
      <RowList
        data={options}
        extraData={chosen}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) =>
          item.childs ? (
            <PvArrowContainer style={styles.group} onPress={() => openSubscreen(item)}>
              <PvText title={item.title} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
              {countChosen(item.childs) > 0 && (
                <PvText
                  title={t('RESERVATION__X_SELECTED', { NUMBER: countChosen(item.childs) })}
                  style={gStyles.text.gray14}
                />
              )}
            </PvArrowContainer>
          ) : (
            <PvCheckboxRow
              reverseRow
              label={item.title}
              checked={isChosen(chosen, item)}
              onSelect={() => setChosen(selectResource(options, chosen, item))}
              style={gStyles.border.bottom}
            />
          )
        }
      />
    </PvPageContent>
  );
};
export default ResourceSelectScreen;

const styles = StyleSheet.create({
  // In line with the rows that are ticked.
  group: { marginLeft: wx(16) },
});
