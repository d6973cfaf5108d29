/*
 * Shows the recurrence editor and prints what it confirms. The part of the address behind "#"
 * chooses between an empty editor and one filled with a stored rule.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { RecurringContainer } from '~/components/RecurringContainer';
import type { RecurrenceInput } from '~/core/recurrence';
import { Case } from './Case';

/**
 * Every second month from May, on day 31: 31 May fits, and 31 July already lies after the end.
 */
const stored: RecurrenceInput = {
  startDate: '2024-05-08',
  endDate: '2024-06-30',
  frequency: 'MONTHLY',
  interval: 2,
  byweekday: [],
  byPosInMonth: [],
  byMonthDay: [31],
};

/** The editor for a visit on a Wednesday; a new one, or with "#stored" one that repeats already. */
export const Recurrences = () => {
  // Three states: undefined until something is confirmed, which leaves the status empty, then null
  // or a rule, both printed as JSON.
  const [result, setResult] = useState<RecurrenceInput | null>();
  // The same object serves as current and as original rule, so the editor starts without a
  // difference between them.
  const origin = window.location.hash === '#stored' ? stored : null;
  return (
    <Case name="how a visit repeats">
      <View style={{ minHeight: 560, marginHorizontal: -16 }}>
        <RecurringContainer
          startDate="2024-05-08"
          recurrenceInput={origin}
          originRecurrenceInput={origin}
          onConfirmPress={setResult}
        />
      </View>
      <Text role="status">{JSON.stringify(result)}</Text>
    </Case>
  );
};
