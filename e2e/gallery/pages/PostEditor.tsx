/*
 * Surrounds the post editor with its toolbar, tag suggestions and buttons, and shows the outcome
 * twice: as raw JSON and through the viewer. The parts reach the editor through one shared ref,
 * while the editor reports a hashtag being typed and its focus through callbacks. Text goes in
 * through the message prop and comes out when "Send" asks for the contents.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvRichTextViewer } from '~/components/PvRichTextViewer';
import { FormattingToolbar } from '~/screens/Kesu/components/FormattingToolbar';
import { KesuPostEditor, type KesuPostEditorHandle } from '~/screens/Kesu/components/KesuPostEditor';
import { TagSuggestions } from '~/screens/Kesu/components/TagSuggestions';
import { Case } from './Case';
import { SignedIn } from './SignedIn';

/**
 * A stored post is a JSON string of ops. The list attribute sits on the line break that ends a
 * line, so of "bring" and "plates" just "plates" becomes a bullet. The insert of null and the
 * comma within the hashtag are odd contents that the editor has to take.
 */
const stored = JSON.stringify({
  ops: [
    { insert: 'Meet at the ' },
    { insert: 'canteen', attributes: { bold: true } },
    { insert: null },
    { insert: ' ' },
    { insert: '#lunch,', attributes: { hashtag: 'lunch,' } },
    { insert: ' bring\nplates' },
    { insert: '\n', attributes: { list: 'bullet' } },
  ],
});

const Editor = () => {
  const editor = useRef<KesuPostEditorHandle>(null);
  // Typing doesn't change this state; the two edit buttons do. Pressing the same one twice sets an
  // equal string, so React sees no change and the typed text isn't replaced by it.
  const [message, setMessage] = useState('');
  const [tag, setTag] = useState('');
  const [sent, setSent] = useState('');
  const [hasFocus, setFocus] = useState(false);
  // Empties the log first, so that a result seen afterwards belongs to this press, even when it
  // equals the former one.
  const send = async () => {
    setSent('');
    setSent(JSON.stringify(await editor.current?.getContents()));
  };
  return (
    <>
      <KesuPostEditor
        ref={editor}
        message={message}
        onStartHashtag={setTag}
        onStopHashtag={() => setTag('')}
        onFocus={() => setFocus(true)}
        onBlur={() => setFocus(false)}
        style={[styles.editor, hasFocus && styles.focused]}
      />
      <FormattingToolbar editor={editor} />
      <TagSuggestions
        tagQuery={tag}
        onTagPress={(word) => {
          // The insertion isn't awaited; the query is cleared at once, without waiting for the
          // editor to report the end of the hashtag.
          void editor.current?.insertHashtag(word);
          setTag('');
        }}
      />
      <PvButton title="Send" onPress={send} />
      <PvButton title="Edit a stored post" onPress={() => setMessage(stored)} />
      <PvButton title="Edit an older post" onPress={() => setMessage('Plain _words_ at https://a.test/b/_c')} />
      <PvButton title="Write on" onPress={() => editor.current?.focus()} />
      <Text role="log">{sent}</Text>
      <PvRichTextViewer message={sent} />
    </>
  );
};

/** The editor of posts with what stands around it, and the post as it would be sent and read. */
export const PostEditor = () => (
  <SignedIn>
    <Case name="a new post">
      <Editor />
    </Case>
  </SignedIn>
);

const styles = StyleSheet.create({
  editor: { minHeight: 206, borderWidth: 1, borderColor: '#e1e3e3', borderRadius: 8 },
  focused: { borderColor: '#002266' },
});
