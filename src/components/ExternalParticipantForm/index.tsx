import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet } from 'react-native';
import { showActionModal } from '~/navigation/operations';
import { randomUUID } from '~/platform/crypto';
import { KeyboardScrollView } from '~/platform/keyboard';
import { wx } from '~/theme';
import { t } from '~/translations';
import { PvButton } from '../PvButton';
import { PvErrorBox } from '../PvErrorBox';
import { PvHeader } from '../PvHeader';
import { PvPageContent } from '../PvPageContent';
import { ParticipantCard } from './ParticipantCard';
import { type ExternalParticipant, hasRepeatedEmail, isComplete } from './participantRules';

export type { ExternalParticipant } from './participantRules';

interface ExternalParticipantFormProps {
  /** Those at the start. */
  participants?: readonly ExternalParticipant[];
  /** Told at the start and after each change who is complete. */
  onListChange: (participants: ExternalParticipant[]) => void;
}

const nobody: ExternalParticipant = { firstname: '', lastname: '', email: '' };
const toCards = (participants: readonly ExternalParticipant[]) =>
  participants.map((participant) => ({ key: randomUUID(), participant }));

/** People from outside the building, typed in or taken from the phone's contacts. */
export const ExternalParticipantForm = ({ participants = [], onListChange }: ExternalParticipantFormProps) => {
  const [cards, setCards] = useState(() => toCards(participants.length > 0 ? participants : [nobody]));
  const listed = cards.map(({ participant }) => participant);
  const tell = useEffectEvent(() => onListChange(listed.filter(isComplete)));
  useEffect(() => tell(), [cards]);

  const add = (added: readonly ExternalParticipant[]) =>
    setCards((former) => [...former.filter(({ participant }) => isComplete(participant)), ...toCards(added)]);
  const change = (key: string, changed: Partial<ExternalParticipant>) =>
    setCards((former) =>
      former.map((card) => (card.key === key ? { key, participant: { ...card.participant, ...changed } } : card)),
    );
  const remove = (key: string) =>
    setCards((former) => (former.length > 1 ? former.filter((card) => card.key !== key) : toCards([nobody])));
  const addContacts = async () => {
    const people = await showActionModal<ExternalParticipant[]>({ screen: 'modal.phoneContacts' }).result;
    if (people.length > 0) add(people);
  };

  return (
    <PvPageContent>
      <PvErrorBox text={hasRepeatedEmail(listed) ? t('EXTERNAL_PARTICIPANT_EMAIL_REPEATED') : undefined} />
      <KeyboardScrollView contentContainerStyle={styles.form}>
        <PvHeader title={t('RESERVATION__EXTERNAL_PARTICIPANT')} />
        {cards.map(({ key, participant }) => (
          <ParticipantCard
            key={key}
            participant={participant}
            onChange={(changed) => change(key, changed)}
            onRemove={() => remove(key)}
          />
        ))}
        <PvButton borderFlat title={t('RESERVATION__ADD_FROM_CONTACTS')} onPress={addContacts} style={styles.button} />
        <PvButton
          title={t('RESERVATION_INVITE_OTHER_EXTERN_PARTICIPANT')}
          onPress={() => add([nobody])}
          disabled={!listed.every(isComplete)}
          useDisabledStyle
          style={styles.button}
        />
      </KeyboardScrollView>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  form: { paddingBottom: wx(24) },
  button: { marginHorizontal: wx(16), marginTop: wx(8) },
});
