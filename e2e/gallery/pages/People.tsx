/*
 * Opens the people picker in three ways and prints what each one hands back, then shows the rows
 * of such a list in their states. Pickers keeps a growing list of answers, and the callbacks given
 * to the modals add to it. The modals are opened through the navigation operations, with ModalHost
 * around the buttons, and the whole page waits for SignedIn because the pickers need a user and a
 * building.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { PvButton } from '~/components/PvButton';
import type { PeoplePickerProps } from '~/components/peoplePicker';
import { SelectableUserItem } from '~/components/SelectableUserItem';
import { getSelectedCondoId } from '~/core/buildings';
import { wait } from '~/core/values';
import { dismissModal, showModal } from '~/navigation/operations';
import { Meteor } from '~/server/meteor';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

const managers = { label: 'Manager', code: 'MANAGER', exclusive: true, nextButtonText: 'Next' };
/**
 * The long names try how a row copes with text wider than itself.
 */
const someone = { profile: { firstname: 'Maximiliane Friederike', lastname: 'Freifrau von Hohenlohe-Waldenburg' } };

/** The recipients of a conversation, the person for whom something is booked, and who takes part in a booking. */
const Pickers = () => {
  const [answers, setAnswers] = useState<unknown[]>([]);
  // Adds to the former list rather than to the one seen at drawing, since a modal answers later,
  // through a callback from an older drawing.
  const tell = (answer: unknown) => setAnswers((former) => [...former, answer]);
  // The caller's props are spread last, so a condoId among them would win over the selected one.
  const pick = (pickerProps: PeoplePickerProps) =>
    showModal({ screen: 'modal.addPeople', passProps: { condoId: getSelectedCondoId(), ...pickerProps } });

  const openRecipients = () =>
    pick({
      type: 'messenger',
      participants: [Meteor.userId ?? ''],
      prependItems: [{ title: 'Manager', data: [managers] }, { title: 'Occupants' }],
      // Answers true when somebody besides the managers' entry is chosen: "MANAGER" alone gives
      // false, "MANAGER" with one occupant gives true, and so does the occupant alone. An empty
      // choice gives false. The pause of 300 ms makes the picker wait for its answer.
      async onDone(people) {
        tell(people.map(({ _id, profile }) => profile?.lastname ?? _id));
        await wait(300);
        return people.some(({ _id }) => _id !== managers.code);
      },
    });
  const openOne = () =>
    pick({
      type: 'reservation',
      selectedUsers: [Meteor.userId ?? ''],
      onlyOne: true,
      requiredParticipant: true,
      // With nobody chosen person is undefined, and the status shows null in that place.
      onDone: ([person]) => tell(person?.profile?.lastname),
    });
  const openParticipants = () =>
    showModal({
      screen: 'modal.selectUser',
      passProps: {
        filterCriteria: { type: 'reservation', excludedUsers: [Meteor.userId] },
        // Tells the number of users followed by the externals themselves, so two users and one
        // external give a list of 2 and that external. This callback closes the modal itself.
        onDone(userIds, externals) {
          tell([userIds.length, ...externals]);
          dismissModal();
        },
      },
    });
  return (
    <Case name="people: several, one, with others">
      <PvButton title="Recipients" onPress={openRecipients} />
      <PvButton title="Booked for" onPress={openOne} />
      <PvButton title="Participants" onPress={openParticipants} />
      <Text role="status">{JSON.stringify(answers)}</Text>
    </Case>
  );
};

export const People = () => (
  <SignedIn>
    <ModalHost>
      <Pickers />
      <Case name="rows: plain, chosen, one of several, chosen of several, can't be chosen">
        <SelectableUserItem user={someone} />
        <SelectableUserItem user={someone} selected />
        <SelectableUserItem user="Everybody on the second floor" isMultiple />
        <SelectableUserItem user={someone} isMultiple selected />
        <SelectableUserItem user={someone} isMultiple disabled />
      </Case>
    </ModalHost>
  </SignedIn>
);
