/*
 * Shows formatted texts in full, shortened and cleaned, then a field that edits such a text and a
 * button that picks people from the address book. The picker opens as a modal and its result is
 * printed as JSON, so the texts are wrapped in ModalHost, inside SignedIn.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { showActionModal } from '~/navigation/operations';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

/**
 * The line break is part of the text, so the second line must stay unindented. The web address
 * contains an underscore, the same character that marks emphasis elsewhere in the text.
 */
const notice = `__Lift 2__ stands still from _Monday_ on.
Ask at https://status.example.test/lift/_2 or call 020 7946 0958, and write to reception@example.test.`;
/**
 * The repeated sentence alone adds 200 characters, five times 40, to give the shortened previews
 * something to cut.
 */
const long = `The terrace is open again. __Everybody is welcome__, with friends and family, from noon until the sun has set. ${'Bring a blanket and something to drink. '.repeat(5)}`;
const list =
  '# Before you come\n- Bring your badge\n- Park in __zone B__\n\n<b>Not drawn</b> [map](https://map.example.test)';

const Texts = () => {
  const [text, setText] = useState(notice);
  const [people, setPeople] = useState<unknown>();
  // Waits for the modal's result promise before it stores anything. Until then people is
  // undefined, for which JSON.stringify gives undefined, and the status line stays empty.
  const addPeople = async () => setPeople(await showActionModal({ screen: 'modal.phoneContacts' }).result);
  return (
    <ModalHost>
      <Case name="with addresses and telephone numbers">
        <PvMarkDownPreview markdownText={notice} />
      </Case>
      <Case name="folded, in a feed, cut before">
        <PvMarkDownPreview markdownText={long} cutText />
        <PvMarkDownPreview markdownText={long} isFeed />
        <PvMarkDownPreview markdownText="Your __new badge" cleanText />
      </Case>
      <Case name="headings and lists">
        <PvMarkDownPreview markdownText={list} isMarginVerticalEnabled />
      </Case>
      <Case name="a field for such a text: filled, empty">
        <PvTextInputBlock label="Description" required titleScreen="Description" markdownText={text} onDone={setText} />
        <PvTextInputBlock label="Comment" onDone={() => {}} />
      </Case>
      <Case name="people of the address book">
        <PvButton borderFlat title="Add participants" onPress={addPeople} />
        <Text role="status">{JSON.stringify(people)}</Text>
      </Case>
    </ModalHost>
  );
};

export const LongTexts = () => (
  <SignedIn>
    <Texts />
  </SignedIn>
);
