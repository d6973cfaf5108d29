import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvButton } from '~/components/PvButton';
import { useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { wx } from '~/theme';
import { t } from '~/translations';
import { answerEvent, findAnswer } from '../answerEvent';
import type { EventAnswer, EventAnswers } from '../buildingEvent';

interface EventAnswerRowProps {
  event: { _id: string; title?: string };
  /** Of everybody, so far. */
  answers?: Partial<EventAnswers>;
  /** The user chooses for which events of the series they answer. */
  isSeries?: boolean;
  /** The answer that was given can be given again. */
  canRepeat?: boolean;
}

const choices = [
  ['going', 'IM_GOING_ACTION'],
  ['maybe', 'MAYBE_ACTION'],
  ['not', 'NOT_GOING_ACTION'],
] as const;

/** Asks the user whether they come. */
export const EventAnswerRow = ({ event, answers, isSeries = false, canRepeat }: EventAnswerRowProps) => {
  const former = findAnswer(answers, useUser()._id);
  const [choice, setChoice] = useState<EventAnswer>('going');
  const { isBusy, attempt } = useAttempt();
  const sheet = useRef<{ showSelector(): void }>(null);

  const send = (answer: EventAnswer, isForFollowing = false) =>
    attempt(() => answerEvent({ event, answer, former, isForFollowing }));
  const press = (answer: EventAnswer) => {
    setChoice(answer);
    if (isSeries) sheet.current?.showSelector();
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
          disabled={isBusy || (!isSeries && !canRepeat && answer === former)}
          onPress={() => press(answer)}
          style={styles.answer}
        />
      ))}
      <DovraActionSheet
        ref={sheet}
        title={t('EVENT_OPTIONS')}
        actions={[
          { label: t('EVENT_ANSWER_THIS'), action: () => send(choice) },
          { label: t('EVENT_ANSWER_UPCOMING'), action: () => send(choice, true) },
        ]}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: wx(8), paddingHorizontal: wx(16), paddingVertical: wx(8) },
  answer: { flex: 1, paddingHorizontal: wx(4) },
});
