import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { isDelta } from '~/components/PvRichTextViewer/delta';
import { PvSpinner } from '~/components/PvSpinner';
import { buildObject } from '~/components/PvTextInputBlock';
import { hashtagColor } from '~/components/useHashtagSearch';
import { type EditorEvents, RichTextEditor, type RichTextHandle } from '~/platform/richText';
import { color, font, fontSize } from '~/theme';
import { t } from '~/translations';
import HashtagBlot from './hashtags.page.js';

export interface KesuPostEditorHandle extends RichTextHandle {
  /** Puts the word in place of the hashtag that is being written. */
  insertHashtag(word: string): Promise<void>;
  /** The text with which it began, in the words of `getContents`: an older one is told in another way than it is stored. */
  getStart(): string | undefined;
}

interface KesuPostEditorProps {
  ref?: Ref<KesuPostEditorHandle>;
  /** A rich text of this editor, or an older one in markdown. */
  message?: string;
  onHtmlChange?: (change: { html: string }) => void;
  /** Called with the hashtag at the cursor, as it is written and when the cursor comes into it. */
  onStartHashtag?: (text: string) => void;
  onStopHashtag?: () => void;
  onFocus?: () => void;
  onBlur?: () => void;
  onLayout?: ViewProps['onLayout'];
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

interface PostEditorEvents extends EditorEvents {
  /** The one at the cursor, or an empty text. */
  hashtag: string;
}

const look = `
  body { font-size: ${fontSize.FONT_SIZE_SMALL}px; color: ${color.text.lightDark}; }
  .hashtag { color: ${hashtagColor}; }
`;

const readMarkdown = (message: string) =>
  buildObject(message).map(({ text, stype }) => ({
    insert: text,
    attributes: Object.fromEntries(stype.map((style) => [style, true])),
  }));

const loadMessage = (editor: RichTextHandle, message: string) => {
  if (!isDelta(message)) return editor.setContents({ ops: readMarkdown(message) });
  const { ops }: { ops?: unknown } = JSON.parse(message);
  // At a single one without a text the editor would stay empty, and the rest be lost with the next save.
  return editor.setContents({ ops: Array.isArray(ops) ? ops.filter((op) => op?.insert != null) : [] });
};

/** The field for the text of a post: with bold and italic words, lists and hashtags. */
export const KesuPostEditor = ({ ref, message = '', onLayout, style, testID, ...handlers }: KesuPostEditorProps) => {
  const editor = useRef<RichTextHandle>(null);
  const [isReady, setReady] = useState(false);
  /** Whether the field was pressed before it could take the focus. */
  const isAwaited = useRef(false);
  const writtenTag = useRef('');
  const start = useRef<string>(undefined);
  useImperativeHandle(ref, () => {
    const handle = editor.current as RichTextHandle;
    return {
      ...handle,
      insertHashtag: (word) => handle.run('insertHashtag', word, writtenTag.current),
      getStart: () => start.current,
    };
  }, []);

  useEffect(() => {
    const load = async () => {
      if (!editor.current) return;
      await loadMessage(editor.current, message);
      start.current = JSON.stringify(await editor.current.getContents());
    };
    load()
      .catch((error) => console.warn('Quill error', error))
      .then(() => {
        setReady(true);
        if (isAwaited.current) void editor.current?.focus();
        isAwaited.current = false;
      });
  }, [message]);

  return (
    <View onLayout={onLayout} style={style}>
      <RichTextEditor<PostEditorEvents>
        ref={editor}
        testID={testID}
        placeholder={t('KESU__POST_CREATE_PLACEHOLDER')}
        fonts={{ regular: font.main.regular, bold: font.main.bolder }}
        styles={look}
        script={HashtagBlot}
        listeners={{
          change: ({ html }) => handlers.onHtmlChange?.({ html }),
          focus: handlers.onFocus,
          blur: handlers.onBlur,
          hashtag(text) {
            writtenTag.current = text;
            if (text) handlers.onStartHashtag?.(text);
            else handlers.onStopHashtag?.();
          },
        }}
        style={styles.page}
      />
      {!isReady && (
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={() => {
            isAwaited.current = true;
          }}
          style={StyleSheet.absoluteFill}
        >
          <PvSpinner visible />
        </Pressable>
      )}
    </View>
  );
};

const styles = StyleSheet.create({ page: { flex: 1 } });
