/*
 * Keeps its own copy of the filter for the switches and passes each change on to the gym's home at
 * once. Both ways of changing it, a single switch and the reset, go through `chooseActivities` and
 * `chooseTypes`, which keep the copy and the home in step. The apply button therefore has nothing
 * left to hand over and only closes the screen.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSwitch } from '~/components/PvSwitch';
import { popScreen } from '~/navigation/operations';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ChosenActivity, ClassTypes } from './classFilter';

interface FilterProps {
  activities: ChosenActivity[];
  enabledClassType: ClassTypes;
  changeActivities: (activities: ChosenActivity[]) => void;
  updateEnabledClassType: (types: ClassTypes) => void;
}

/** Which classes the gym's home shows. Each switch counts at once. */
const FilterScreen = (props: FilterProps) => {
  // The props count only for the first render; from then on the switches live on this copy, and
  // later props don't reach them.
  const [activities, setActivities] = useState(props.activities);
  const [types, setTypes] = useState(props.enabledClassType);
  const chooseActivities = (chosen: ChosenActivity[]) => {
    setActivities(chosen);
    // The list keeps the activities that are switched off, so its length is not the number chosen.
    // With 3 activities all off it still has 3 entries and is passed on; only a list without any
    // activity is held back, as on a reset before there are any.
    if (chosen.length > 0) props.changeActivities(chosen);
  };
  const chooseTypes = (chosen: ClassTypes) => {
    setTypes(chosen);
    props.updateEnabledClassType(chosen);
  };
  const reset = () => {
    // Makes new objects instead of changing those that came in with the props, which the caller
    // still holds.
    chooseActivities(activities.map((activity) => ({ ...activity, isEnabled: true })));
    chooseTypes({ video: true, inPerson: true });
  };
  // A switch replaces just its own entry: turning video off spreads `types` first, so `inPerson`
  // keeps its value.
  return (
    <PvPageContent border iphoneXMargin>
      <ScrollView contentContainerStyle={styles.page}>
        <View>
          <PvHeader title={t('TCG__TYPE_OF_WORKOUT')} />
          {activities.map(({ _id, name, isEnabled }) => (
            <PvSwitch
              key={_id}
              borderBottom
              title={name}
              value={isEnabled}
              onValueChange={(isOn) =>
                chooseActivities(activities.map((one) => (one._id === _id ? { ...one, isEnabled: isOn } : one)))
              }
            />
          ))}
        </View>
        <View>
          <PvHeader title={t('TCG__TYPE_OF_COURSE')} />
          <PvSwitch
            borderBottom
            title={t('TCG__FILTER_VIDEO')}
            value={types.video}
            onValueChange={(video) => chooseTypes({ ...types, video })}
          />
          <PvSwitch
            borderBottom
            title={t('TCG__FILTER_INPERSON')}
            value={types.inPerson}
            onValueChange={(inPerson) => chooseTypes({ ...types, inPerson })}
          />
        </View>
        <View style={styles.buttons}>
          <PvButton borderFlat title={t('TCG__RESET')} onPress={reset} />
          <PvButton borderFlat title={t('APPLY')} onPress={() => void popScreen()} />
        </View>
      </ScrollView>
    </PvPageContent>
  );
};
export default FilterScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), paddingBottom: wx(24) },
  buttons: { gap: wx(8), ...gStyles.ph16 },
});
