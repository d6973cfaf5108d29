import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FontName } from '../fonts';
import { WebView, type WebViewHandle } from '../webView';
import { createEditorLink, type EditorEvents, type EditorLink, type RichTextContents } from './editorLink';
import { readFont } from './readFont';

export type { EditorEvents, Formats } from './editorLink';

/** What is asked before the editor is there is done as soon as it is. */
export interface RichTextHandle extends Pick<EditorLink, 'run' | 'watchFormats'> {
  getContents(): Promise<RichTextContents>;
  setContents(contents: unknown): Promise<void>;
  /** Of the selected text, or of what is typed next. */
  format(name: string, value: unknown): Promise<void>;
  focus(): Promise<void>;
  blur(): Promise<void>;
}

interface PageSettings {
  placeholder: string;
  fonts: { regular: FontName; bold: FontName };
  /** Rules of style for the page. */
  styles: string;
  /** The text of a `.page.js` file, which adds to the editor. */
  script: string;
}

interface RichTextEditorProps<Events> extends PageSettings {
  ref?: Ref<RichTextHandle>;
  listeners: { [Event in keyof Events]?: (data: Events[Event]) => void };
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const readFace = async (name: FontName, weight: string) => {
  const address = await readFont(name).catch(() => ''); // a text can be written in any face
  return `@font-face {
    font-family: interface;
    font-weight: ${weight};
    font-display: swap;
    size-adjust: 108%;
    src: url("${address}");
  }`;
};

const preparePage = async ({ fonts, styles, placeholder, script }: PageSettings) => {
  const [{ buildPage }, ...faces] = await Promise.all([
    import('./page'),
    readFace(fonts.bold, 'bold'),
    readFace(fonts.regular, 'normal'),
  ]);
  return buildPage({ placeholder, script, styles: `${faces.join('\n')}\n${styles}` });
};

/**
 * A field for rich text: a page with Quill, the same on phones and in browsers. Its page is made once, from the settings
 * of that moment. A toolbar is up to its owner.
 */
export const RichTextEditor = <Events extends EditorEvents = EditorEvents>({
  ref,
  listeners,
  style,
  testID,
  ...settings
}: RichTextEditorProps<Events>) => {
  const view = useRef<WebViewHandle>(null);
  const [page, setPage] = useState('');
  const [losses, setLosses] = useState(0);
  const [link] = useState(() => createEditorLink((script) => view.current?.injectJavaScript(script)));

  useImperativeHandle(ref, () => {
    const { run, watchFormats } = link;
    return {
      run,
      watchFormats,
      getContents: () => run('getContents'),
      setContents: (contents) => run('setContents', contents),
      format: (name, value) => run('format', name, value),
      focus() {
        view.current?.requestFocus();
        return run('focus');
      },
      blur: () => run('blur'),
    };
  }, [link]);

  useEffect(() => {
    preparePage(settings).then(setPage, (error) => console.warn('The editor did not load', error));
  }, []);

  const hear = (message: string) => {
    const { event, data } = link.hear(message);
    listeners[event as keyof Events]?.(data);
  };
  // Phones end a page when they need its memory.
  const startAnew = () => {
    link.lose();
    setLosses((before) => before + 1);
  };
  if (!page) return null;
  return (
    <WebView
      key={losses}
      ref={view}
      testID={testID}
      source={{ html: page }}
      onMessage={({ nativeEvent }) => hear(nativeEvent.data)}
      onContentProcessDidTerminate={startAnew}
      onRenderProcessGone={startAnew}
      hideKeyboardAccessoryView
      keyboardDisplayRequiresUserAction={false}
      nestedScrollEnabled
      style={style}
    />
  );
};
