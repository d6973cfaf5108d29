import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { FontName } from '../fonts';
import { WebView, type WebViewHandle } from '../webView';
import { createEditorLink, type EditorLink, type Formats, type RichTextContents } from './editorLink';
import { readFont } from './readFont';

export type { Formats, RichTextContents } from './editorLink';

/** What is asked before the editor is there is done as soon as it is. */
export interface RichTextHandle extends Pick<EditorLink, 'run' | 'on'> {
  getContents(): Promise<RichTextContents>;
  setContents(contents: object): Promise<void>;
  setText(text: string): Promise<void>;
  /** Of the selected text, or of what is typed next. */
  format(name: string, value: unknown): Promise<void>;
  focus(): Promise<void>;
  blur(): Promise<void>;
}

export interface RichTextSettings {
  placeholder: string;
  fonts: { regular: FontName; bold: FontName };
  /** Rules of style for the page. */
  styles: string;
  /** A script of a `.page.js` file, which adds to the editor. */
  script: string;
}

interface RichTextEditorProps {
  ref?: Ref<RichTextHandle>;
  /** Read when the editor opens. */
  settings: RichTextSettings;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const readFace = async (name: FontName, weight: string) => {
  const address = await readFont(name);
  return `@font-face { font-family: interface; font-weight: ${weight}; font-display: swap; size-adjust: 108%; src: url("${address}"); }`;
};

const preparePage = async ({ fonts, styles, ...others }: RichTextSettings) => {
  const [{ buildPage }, ...faces] = await Promise.all([
    import('./page'),
    readFace(fonts.bold, 'bold'),
    readFace(fonts.regular, 'normal'),
  ]);
  return buildPage({ ...others, styles: `${faces.join('\n')}\nbody { font-family: interface, sans-serif; }\n${styles}` });
};

/** A field for rich text: a page with Quill, the same on phones and in browsers. Its toolbar is up to its owner. */
export const RichTextEditor = ({ ref, settings, style, testID }: RichTextEditorProps) => {
  const view = useRef<WebViewHandle>(null);
  const [page, setPage] = useState('');
  const [losses, setLosses] = useState(0);
  const [link] = useState(() => createEditorLink((script) => view.current?.injectJavaScript(script)));

  useImperativeHandle(ref, () => {
    const { run, on } = link;
    return {
      run,
      on,
      getContents: () => run('getContents'),
      setContents: (contents) => run('setContents', contents),
      setText: (text) => run('setText', text),
      format: (name, value) => run('format', name, value),
      focus() {
        view.current?.requestFocus();
        return run('focus');
      },
      blur: () => run('blur'),
    };
  }, [link]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: another page would lose what was written
  useEffect(() => {
    preparePage(settings).then(setPage, (error) => console.warn('The editor did not load', error));
  }, []);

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
      onMessage={({ nativeEvent }) => link.hear(nativeEvent.data)}
      onContentProcessDidTerminate={startAnew}
      onRenderProcessGone={startAnew}
      hideKeyboardAccessoryView
      keyboardDisplayRequiresUserAction={false}
      nestedScrollEnabled
      style={style}
    />
  );
};
