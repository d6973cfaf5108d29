/*
 * Loads the device contacts that have an e-mail address, lets the user search them, and hands the
 * chosen ones over as external participants. Pressing a chosen contact takes it back; otherwise a
 * single address is chosen at once, and several open a sheet to pick from. Choices are kept apart
 * from the visible list, so a search that hides a contact does not drop it.
 */
import { useState } from 'react';
import { FlatList } from 'react-native';
import type { ExternalParticipant } from '~/components/ExternalParticipantForm';
import { PvActionSheet } from '~/components/PvActionSheet';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSearchBar } from '~/components/PvSearchBar';
import { PvSpinner } from '~/components/PvSpinner';
import { useLoadable } from '~/core/hooks';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { ContactsRefused, type DeviceContact, readContacts } from '~/platform/contacts';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { ContactRow } from './ContactRow';
import { searchContacts } from './contactRules';

interface PvPhoneContactsProps extends Pick<ScreenProps, 'setButtons'> {
  onDone: (people: ExternalParticipant[]) => void;
}

/**
 * A failure becomes an empty list instead of a rejection, so the spinner ends and the empty state
 * can explain what happened. A refusal is an expected answer and is not logged.
 */
const loadContacts = async () => {
  try {
    const contacts = await readContacts();
    return { contacts: contacts.filter(({ emails }) => emails.length > 0) };
  } catch (failure) {
    const isRefused = failure instanceof ContactsRefused;
    if (!isRefused) console.warn('The address book could not be read', failure);
    return { contacts: [], isRefused };
  }
};

/** Chooses people of the phone's address book, each with one e-mail address. */
const PvPhoneContacts = ({ onDone, setButtons }: PvPhoneContactsProps) => {
  const { data: loaded } = useLoadable(loadContacts);
  const [typed, setTyped] = useState('');
  // Keyed by contact id, so a contact is in it once, with one address. People are handed over in
  // the order of choosing, except that ids which are whole numbers come first, in ascending order.
  const [chosen, setChosen] = useState<Readonly<Record<string, ExternalParticipant>>>({});
  /** Whose address is being chosen. */
  const [asked, setAsked] = useState<DeviceContact>();

  const people = Object.values(chosen);
  const invite = () => {
    onDone(people);
    dismissModal();
  };
  useDoneButton(setButtons, invite, { value: t('INVITE'), disabled: people.length === 0 });

  const choose = ({ id, givenName, familyName }: DeviceContact, email: string) =>
    setChosen({ ...chosen, [id]: { firstname: givenName, lastname: familyName, email } });
  const press = (contact: DeviceContact) => {
    // Splits the contact's entry from a copy of the rest, so the state object itself stays
    // unchanged.
    const { [contact.id]: entry, ...others } = chosen;
    // The second address only tells whether there is something to ask; the sheet then offers all
    // of them.
    const [first, second] = contact.emails;
    if (entry) setChosen(others);
    else if (second) setAsked(contact);
    else if (first) choose(contact, first.address);
  };

  // The refusal is tested first, since its list is empty whatever is typed and a message about the
  // search would mislead.
  const getEmptyState = () => {
    if (loaded?.isRefused) return ['CONTACT_PERMISSION_ERROR', 'CONTACT_PERMISSION_DETAILS'] as const;
    if (typed) return ['NO_BREAK_RESULT', 'NO_BREAK_RESULT_SUB'] as const;
    return ['RESERVATION__NO_CONTACTS', 'RESERVATION__NO_CONTACTS_SUB'] as const;
  };
  const [title, subtitle] = getEmptyState();

  return (
    <PvPageContent iphoneXMargin style={gStyles.utils.mainBackgroundFlex}>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setTyped} style={gStyles.border.bottom} />
      {loaded ? (
        <FlatList
          data={searchContacts(loaded.contacts, typed)}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={gStyles.utils.flexGrow1}
          ListEmptyComponent={<PvEmptyData title={t(title)} subtitle={t(subtitle)} />}
          renderItem={({ item }) => (
            <ContactRow contact={item} isChosen={item.id in chosen} onPress={() => press(item)} />
          )}
        />
      ) : (
        <PvSpinner visible />
      )}
      <PvActionSheet
        open={Boolean(asked)}
        header={t('SELECT')}
        onCancel={() => setAsked(undefined)}
        items={(asked?.emails ?? []).map(({ address }) => ({
          label: address,
          // Clearing the asked contact closes the sheet, which is open only while there is one.
          action() {
            if (asked) choose(asked, address);
            setAsked(undefined);
          },
        }))}
      />
    </PvPageContent>
  );
};
export default PvPhoneContacts;
