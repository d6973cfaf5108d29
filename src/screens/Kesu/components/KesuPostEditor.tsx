import { type Ref, type RefObject, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { isDelta } from '~/components/PvRichTextViewer/delta';
import { hashtagColor } from '~/components/useHashtagSearch';
import { RichTextEditor, type RichTextHandle } from '~/platform/richText';
import { color, font, fontSize } from '~/theme';
import { t } from '~/translations';
import HashtagBlot from './hashtags.page.js';

export interface KesuPostEditorHandle extends RichTextHandle {
  /** Puts the word in place of the hashtag that is being written. */
  insertHashtag(word: string): Promise<void>;
}

interface KesuPostEditorProps {
  ref?: Ref<KesuPostEditorHandle>;
  /** A rich text of this editor, or plain words. */
  message?: string;
  onHtmlChange?: (change: { html: string }) => void;
  /** Called with the hashtag at the cursor, while it is written and when the cursor comes into it. */
  onStartHashtag?: (text: string) => void;
  onStopHashtag?: () => void;
  onFocus?: () => void;
  onBlur?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const settings = {
  fonts: { regular: font.main.regular, bold: font.main.bolder },
  styles: `
    body { font-size: ${fontSize.FONT_SIZE_SMALL}px; color: ${color.text.lightDark}; }
    .hashtag { color: ${hashtagColor}; }
  `,
  script: HashtagBlot,
};

const useReady = (editor: RefObject<RichTextHandle | null>) => {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    void editor.current?.getContents().then(() => setReady(true));
  }, [editor]);
  return isReady;
};

/** The text of a post: with bold and italic words, lists and hashtags. */
export const KesuPostEditor = ({ ref, message = '', style, testID, ...handlers }: KesuPostEditorProps) => {
  const editor = useRef<RichTextHandle>(null);
  const isReady = useReady(editor);
  useImperativeHandle(ref, () => {
    const handle = editor.current as RichTextHandle;
    return { ...handle, insertHashtag: (word) => handle.run('insertHashtag', word) };
  }, []);

  const listen = useEffectEvent(({ on }: RichTextHandle) => [
    on('change', ({ html }) => handlers.onHtmlChange?.({ html })),
  ]);
  return (
    <View style={style}>
      <RichTextEditor />
      <PvSpinner visible={!isReady} />
    </View>
  );
};
