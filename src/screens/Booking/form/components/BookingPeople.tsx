/*
 * Draws the rows that say whom a booking is for and who takes part. `BookingPeople` decides from
 * the role, the resource and the company rule which rows are allowed; `BookedFor` handles the
 * single person, and a picker modal handles the participants. The form stores only the id of the
 * person booked for, so the name is found again from several sources. Both pickers report through
 * `onDone`, which writes the result into the form.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { PvRowButton } from '~/components/PvRowButton';
import { PvTag } from '~/components/PvTag';
import { useUser } from '~/core/buildings';
import { dismissModal, showModal } from '~/navigation/operations';
import { useOneFromCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { color } from '~/theme';
import { t } from '~/translations';
import type { BookingFormLoad } from '../bookingFormLoad';
import { bookFor } from '../reservationFormRules';
import type { BookingFormState } from '../useBookingForm';

interface BookingPeopleProps {
  state: BookingFormState;
  load: Pick<BookingFormLoad, 'condoId' | 'people' | 'neededParticipantCompany'>;
  disabled: boolean;
}

/**
 * Resource types for which the participants row is not drawn, not even for a manager.
 */
const typesWithoutGuests = ['edl', 'equipment', 'workstation'];

/**
 * Leaves out a missing part, so a profile with only a last name gives that name without a leading
 * space; an empty profile gives "".
 */
const getName = ({ profile }: Pick<UserDocument, 'profile'>) =>
  [profile?.firstname, profile?.lastname].filter(Boolean).join(' ');

const BookedFor = ({ state, load, disabled }: BookingPeopleProps) => {
  const { form, updateForm } = state;
  const user = useUser();
  // The whole document of the person picked last. The form keeps just the id, which is not enough
  // to show a name.
  const [chosen, setChosen] = useState<UserDocument>();
  const { bookedFor } = form;
  const listed = useOneFromCollection('users', bookedFor);
  // Somebody else is named also when the list that they were chosen from is gone.
  const known = chosen?._id === bookedFor ? chosen : bookedFor && (load.people[bookedFor] ?? listed);
  // The order of sources is the person just picked, then the loaded people, then the users
  // collection, and at last the current user. The picked one counts only while its id equals
  // `bookedFor`, so an older pick is ignored when the form has moved on.
  const person = known || user;
  const openBookForPicker = () =>
    showModal({
      screen: 'modal.addPeople',
      title: t('RESA_BOOK_AS'),
      passProps: {
        type: 'reservation',
        selectedUsers: bookedFor ? [bookedFor] : [],
        condoId: load.condoId,
        onlyOne: true,
        // Confirming an empty selection gives no `first`, and the booking goes back to the current
        // user.
        onDone: ([first]) => {
          setChosen(first);
          updateForm(bookFor(form, first?._id ?? user._id));
        },
      },
    });
  // The tag can be removed only when it names somebody else, because removing it means booking for
  // oneself.
  return (
    <PvRowButton title={t('RESA_BOOK_AS')} disabled={disabled} onPress={openBookForPicker} borderBottom>
      <PvTag
        label={getName(person)}
        persistent={disabled || person._id === user._id}
        onRemove={() => updateForm(bookFor(form, user._id))}
        numberOfLines={1}
        style={styles.person}
      />
    </PvRowButton>
  );
};

/** Whom the booking is for, and who takes part. */
export const BookingPeople = ({ state, load, disabled }: BookingPeopleProps) => {
  const { form, resource, reservation, updateForm } = state;
  const { _id: userId = '', role } = useUser();
  const isManager = role === 'manager';
  const { participants, externalParticipants } = form;
  const company = load.neededParticipantCompany;
  // Only managers, and for an existing reservation only if it was already made by one person for
  // another; a manager's own booking can't be turned into one for somebody else.
  const canBeForOthers = isManager && (!reservation || reservation.bookedBy !== reservation.bookedFor);
  // `company` has three cases. For non-managers, true forbids participants, a string limits the
  // picker to that company, and otherwise there is no limit. Managers are bound by none of them.
  const canHaveGuests = !typesWithoutGuests.includes(resource.type ?? '') && (isManager || company !== true);
  // Users and outside guests count alike: 2 and 1 show "3", and with none the row shows the
  // invitation to select.
  const count = participants.length + externalParticipants.length;

  // Whoever the booking is for can't also be picked as a participant: for a manager that is
  // `bookedFor`, or the manager when it is empty, and for others the user. Guests get blank fields
  // first, which their own values then replace, so those with only some details still have every
  // field that is listed.
  const openParticipantsPicker = () =>
    showModal({
      screen: 'modal.selectUser',
      dissmissWithGestures: false,
      passProps: {
        selectedUsersIds: participants,
        invitedUsers: externalParticipants.map((guest) => ({ email: '', firstname: '', lastname: '', ...guest })),
        filterCriteria: {
          type: 'reservation',
          excludedUsers: [(isManager && form.bookedFor) || userId],
          ...(!isManager && typeof company === 'string' && { companyId: company }),
        },
        // The two lists replace the old ones as a whole, so somebody deselected in the picker is
        // gone from the form. The modal doesn't close by itself here; it is dismissed after the
        // form is updated.
        onDone: (userIds, guests) => {
          updateForm({ participants: [...userIds], externalParticipants: [...guests] });
          void dismissModal();
        },
      },
    });

  return (
    <>
      {canBeForOthers && <BookedFor state={state} load={load} disabled={disabled} />}
      {canHaveGuests && (
        <PvRowButton
          title={t('RESERVATION__SELECT_PARTICIPANTS')}
          rightText={count > 0 ? String(count) : t('ON_PRESS_SELECT')}
          rightTextStyle={count === 0 && styles.empty}
          disabled={disabled}
          onPress={openParticipantsPicker}
          borderBottom
        />
      )}
    </>
  );
};

const styles = StyleSheet.create({
  person: { flexShrink: 99 }, // a long name is cut, not the title of the row
  empty: { color: color.text.lightGray },
});
