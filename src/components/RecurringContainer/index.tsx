/*
 * Lets a user set a frequency, its days and an end date, and hands the result over only on
 * confirmation. One recurrence is held in state: the weekly and monthly fields replace it as a
 * whole, while the weekend switch and the date picker change a single field of it. The frequency
 * decides which of these fields are drawn.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CondoTz } from '~/core/buildings';
import { createDovraDate, getBuildingDay } from '~/core/dates';
import {
  FREQUENCY_OPTIONS,
  FREQUENCY_OPTIONS_WITH_NO,
  isEveryDay,
  ONLY_WORKING_DAYS,
  type RecurrenceInput,
  WHOLE_WEEK,
} from '~/core/recurrence';
import { KeyboardScrollView } from '~/platform/keyboard';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { OptionsItem } from '../BottomSelectInput/OptionsItem';
import { PvButton } from '../PvButton';
import { PvDatePicker } from '../PvDatePicker';
import { PvPageContent } from '../PvPageContent';
import { PvSection } from '../PvSection';
import { PvSwitch } from '../PvSwitch';
import { PvText } from '../PvText';
import { changeFrequency, describe, type EditedVisit, startEditing } from './editorRules';
import { MonthlyFields } from './MonthlyFields';
import { WeeklyFields } from './WeeklyFields';

/**
 * The fields of EditedVisit give the first state. Later renders read only originRecurrenceInput
 * again, to choose which frequencies are offered.
 */
export interface RecurringContainerProps extends EditedVisit {
  /** A visit that exists can't stop repeating. */
  isEdit?: boolean;
  /** Receives nothing when there is to be no repetition; the caller closes the screen. */
  onConfirmPress: (recurrence: RecurrenceInput | null) => void;
}

/** The screen on which a user sets how something repeats. */
export const RecurringContainer = ({ isEdit, onConfirmPress, ...visit }: RecurringContainerProps) => {
  // Worked out on the first render only, so new props don't overwrite what the user has changed.
  // It is kept beside the edited state because a change of frequency returns to its end date.
  const [initial] = useState(() => startEditing(visit));
  const [edited, setEdited] = useState(initial);
  const { frequency, byweekday, endDate } = edited;
  // Merges into the recurrence of this render. Fields that change together belong in one call, as
  // a second call before the next render would undo the first.
  const change = (changes: Partial<RecurrenceInput>) => setEdited({ ...edited, ...changes });
  const isRepeated = frequency !== 'NO';
  // Servers refuse a repetition that ends on its first day.
  const endsAtOnce = isRepeated && endDate <= edited.startDate;
  // NO is left out for an existing visit and also where a recurrence is stored.
  const frequencies = isEdit || visit.originRecurrenceInput ? FREQUENCY_OPTIONS : FREQUENCY_OPTIONS_WITH_NO;

  // A visit opened without any recurrence has its start date as end date too. Choosing a frequency
  // then shows the date error and disables the button until a later day is picked, the first
  // possible one being the day after the start.
  return (
    <PvPageContent border iphoneXMargin style={gStyles.utils.mainBackground}>
      <KeyboardScrollView contentContainerStyle={gStyles.utils.flexGrow1}>
        {frequencies.map((option, position) => (
          <OptionsItem
            key={option.value}
            option={option}
            position={position}
            isChosen={option.value === frequency}
            onPress={() => {
              // Pressing the chosen frequency again must not reach changeFrequency, which would
              // replace the chosen days and set the interval back to 1.
              if (option.value !== frequency) {
                // The end date goes back to the one the editor began with, so a date picked under
                // the former frequency is lost.
                setEdited(changeFrequency({ ...edited, endDate: initial.endDate }, option.value));
              }
            }}
          />
        ))}
        {isRepeated && (
          <View style={styles.details}>
            {frequency === 'DAILY' && (
              <PvSwitch
                title={t('GUEST__INCLUDE_WEEKENDS')}
                value={isEveryDay(byweekday)}
                onValueChange={(isOn) => change({ byweekday: isOn ? WHOLE_WEEK : ONLY_WORKING_DAYS })}
              />
            )}
            {frequency === 'WEEKLY' && <WeeklyFields edited={edited} onChange={setEdited} />}
            {frequency === 'MONTHLY' && <MonthlyFields edited={edited} onChange={setEdited} />}
            <PvSection borderTop>
              <PvDatePicker
                title={t('END_DATE')}
                isRequired
                mode="date"
                minuteInterval={15}
                date={createDovraDate(endDate).endOf('day').toDate()}
                minimumDate={createDovraDate(edited.startDate).add(1, 'day').toDate()}
                customError={endsAtOnce ? t('VM__SELECT_OTHER_DATE') : undefined}
                timezone={CondoTz.instance.getTZ()}
                onDateChange={(date) => change({ endDate: getBuildingDay(date) })}
              />
            </PvSection>
            <PvText title={describe(edited)} aria-live="polite" style={styles.sentence} />
          </View>
        )}
        <View style={gStyles.utils.flexGrow1} />
        <PvButton
          title={t('CONFIRM')}
          disabled={endsAtOnce}
          useDisabledStyle
          style={gStyles.m16}
          onPress={() => onConfirmPress(isRepeated ? edited : null)}
        />
      </KeyboardScrollView>
    </PvPageContent>
  );
};
export default RecurringContainer;

const styles = StyleSheet.create({
  details: { ...gStyles.border.top, marginTop: wx(24) },
  sentence: { ...gStyles.text.gray14, padding: wx(16) },
});
