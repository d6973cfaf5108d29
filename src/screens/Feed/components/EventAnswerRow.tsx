import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvActionSheet, type PvActionSheetHandle } from '~/components/PvActionSheet';
import { PvButton } from '~/components/PvButton';
import { useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { answerEvent, type EventAnswer, findAnswer, type PostedEvent } from '~/screens/Events';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

const choices = [
  ['going', 'IM_GOING'],
  ['maybe', 'MAYBE'],
  ['not', 'NOT_GOING'],
] as const;

/** Asks the user whether they come. Of a series, they choose for which events they answer. */
export const EventAnswerRow = ({ event }: { event: PostedEvent }) => {
  const former = findAnswer(event.participantResponse, useUser()._id);
  const [choice, setChoice] = useState<EventAnswer>('going');
  const { isBusy, attempt } = useAttempt();
  const sheet = useRef<PvActionSheetHandle>(null);
  const isSeries = Boolean(event.recurrenceId);

  const send = (answer: EventAnswer, isForFollowing = false) =>
    attempt(() => answerEvent({ event, answer, former, isForFollowing }));
  const press = (answer: EventAnswer) => {
    setChoice(answer);
    if (isSeries) sheet.current?.show();
    else void send(answer);
  };
  return (
    <View style={styles.row}>
      {choices.map(([answer, text]) => (
        <PvButton
          key={answer}
          toggle
          selected={answer === former}
          title={t(text)}
          disabled={isBusy || (!isSeries && answer === former)}
          onPress={() => press(answer)}
          style={gStyles.utils.flex1}
        />
      ))}
      <PvActionSheet
        ref={sheet}
        header={t('EVENT_OPTIONS')}
        items={[
          { label: t('EVENT_ANSWER_THIS'), action: () => send(choice) },
          { label: t('EVENT_ANSWER_UPCOMING'), action: () => send(choice, true) },
        ]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(8) },
});
