/*
 * Shows a dialog with a title, an optional text field and buttons, opened through `show` on its
 * ref. Pressing a button hides the dialog, waits until that has been rendered, and only then calls
 * the button's handler, with the typed text unless it is a cancel button. Closing the dialog in
 * another way, through the overlay, calls no handler. `hide` returns a promise, which an effect
 * resolves after the render in which the dialog is hidden.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { color, font, fontSize, gStyles, noFocusRing, wx } from '~/theme';
import { KeyboardFrame } from './KeyboardFrame';
import { Overlay } from './Overlay';
import { PvButton } from './PvButton';
import { PvText } from './PvText';
import { PvTouchable } from './PvTouchable';

interface PromptButton {
  title: string;
  /**
   * Used by the plain buttons only, and only while they are enabled; `PvButton` gets no colour
   * from here.
   */
  color?: string;
  isCancel?: boolean;
  /** Needs no text. */
  alwaysEnable?: boolean;
  /** Called once the dialog is hidden; a cancel button gets no text. */
  onPress?: (text?: string) => unknown;
}

export interface PvAlertInputHandle {
  /** Without a placeholder there is no field; without `displayInput` the buttons need no text either. */
  show(
    title: string,
    content: string,
    placeholder: string | null,
    buttons: PromptButton[],
    displayInput?: boolean,
  ): void;
  /**
   * Resolves once the dialog has been rendered as hidden, also if it was hidden already.
   */
  hide(): Promise<void>;
}

interface PvAlertInputProps {
  ref?: Ref<PvAlertInputHandle>;
  /** Buttons stand side by side. */
  rowButtons?: boolean;
  /**
   * Draws the buttons as `PvButton`, which stand side by side even without `rowButtons`.
   */
  usePvButton?: boolean;
  bolderTextTitle?: boolean;
  blackTextContent?: boolean;
}

/**
 * The state before the first showing. The cast lets the placeholder hold a string later, not just
 * null.
 */
const nothing = { title: '', content: '', placeholder: null as string | null, displayInput: true };

/** Asks for a short text, or for a decision. */
export const PvAlertInput = ({
  ref,
  rowButtons,
  usePvButton,
  bolderTextTitle,
  blackTextContent,
}: PvAlertInputProps) => {
  const [prompt, setPrompt] = useState({ ...nothing, buttons: [] as PromptButton[] });
  const [isVisible, setVisible] = useState(false);
  const [message, setMessage] = useState('');

  // The resolvers of all `hide` calls still waiting; a ref, because adding one need not draw
  // anything.
  const onHidden = useRef<(() => void)[]>([]);
  // Runs after every render, as it has no dependency list. `splice(0)` empties the list while
  // handing it over, so each promise is resolved once.
  useEffect(() => {
    if (!isVisible) for (const resolve of onHidden.current.splice(0)) resolve();
  });
  const hide = () =>
    new Promise<void>((resolve) => {
      onHidden.current.push(resolve);
      setVisible(false);
      // The new object forces a render even if the dialog was hidden already; without one the
      // effect would not run and the promise would stay open. Title and content are kept, while
      // the emptied buttons leave nothing more to press.
      setPrompt((current) => ({ ...current, buttons: [] }));
    });

  useImperativeHandle(ref, () => ({
    show(title, content, placeholder, buttons, displayInput = true) {
      setPrompt({ title, content, placeholder, buttons, displayInput });
      // Every showing starts without the text typed in the one before.
      setMessage('');
      setVisible(true);
    },
    hide,
  }));

  const { title, content, placeholder, buttons, displayInput } = prompt;
  // Both are needed for a field: `show` with a null placeholder draws none, even though
  // `displayInput` is true by default.
  const hasField = displayInput && Boolean(placeholder);
  // With a field for "Your reason", a refusing button is disabled until something is typed, while
  // a cancel button can be pressed from the start. With `displayInput` false all of them can.
  const isEnabled = (button: PromptButton) => button.isCancel || button.alwaysEnable || !displayInput || message !== '';
  // The button and `message` are those of the render in which it was pressed, so emptying the
  // prompt during the wait does not lose the handler or the text.
  const press = async ({ isCancel, onPress }: PromptButton) => {
    // Has to come first: a handler that opens something else then finds this dialog already
    // hidden.
    await hide();
    if (isCancel) onPress?.();
    else onPress?.(message);
  };

  return (
    <Overlay isQuestion visible={isVisible} onRequestClose={hide}>
      <KeyboardFrame>
        <View style={styles.card}>
          <View style={gStyles.ph12}>
            <PvText role="heading" title={title} style={[styles.title, bolderTextTitle && styles.bolder]} />
            {content ? (
              <PvText
                title={content}
                style={[styles.content, blackTextContent && styles.black, hasField && styles.aboveField]}
              />
            ) : null}
            {hasField && (
              <TextInput
                multiline
                aria-label={title}
                value={message}
                onChangeText={setMessage}
                placeholder={placeholder ?? undefined}
                placeholderTextColor={color.text.secondary}
                style={styles.field}
              />
            )}
          </View>
          <View style={[(rowButtons || usePvButton) && gStyles.utils.flexRow, usePvButton && styles.buttonRow]}>
            {buttons.map((button, index) =>
              usePvButton ? (
                <PvButton
                  key={button.title}
                  title={button.title}
                  borderFlat={button.isCancel}
                  disabled={!isEnabled(button)}
                  useDisabledStyle
                  onPress={() => press(button)}
                  style={styles.pvButton}
                />
              ) : (
                <PvTouchable
                  key={button.title}
                  disabled={!isEnabled(button)}
                  onPress={() => press(button)}
                  style={[
                    styles.button,
                    rowButtons && gStyles.utils.flex1,
                    rowButtons && index < buttons.length - 1 && gStyles.border.right,
                  ]}
                >
                  <PvText
                    title={button.title}
                    style={[styles.buttonText, { color: isEnabled(button) ? button.color : color.inactive }]}
                  />
                </PvTouchable>
              ),
            )}
          </View>
        </View>
      </KeyboardFrame>
    </Overlay>
  );
};

/**
 * Shared by the content, the field and the plain buttons, so a change here shows in all three.
 */
const small = { fontFamily: font.main.regular, fontSize: fontSize.FONT_SIZE_SMALL };

const styles = StyleSheet.create({
  card: { paddingTop: wx(16), overflow: 'hidden', borderRadius: wx(8), backgroundColor: color.mainBackground },
  title: {
    marginBottom: wx(16),
    fontFamily: font.main.regular,
    fontSize: fontSize.FONT_SIZE_MEDIUM,
    color: color.text.primary,
    textAlign: 'center',
  },
  bolder: { fontFamily: font.main.bolder },
  content: { ...small, marginBottom: wx(16), color: color.text.lightGray, textAlign: 'center' },
  black: { color: color.text.primary },
  aboveField: { textAlign: 'left' },
  field: {
    ...small,
    height: wx(144),
    marginBottom: wx(16),
    padding: wx(8),
    borderWidth: 1,
    borderColor: color.cardBorder,
    borderRadius: wx(8),
    ...noFocusRing,
    backgroundColor: color.background.white,
    color: color.text.primary,
    textAlignVertical: 'top',
  },
  button: { ...gStyles.border.top, minHeight: 44, paddingVertical: wx(16) },
  buttonText: { ...small, textAlign: 'center' },
  buttonRow: { gap: wx(16), paddingHorizontal: wx(16), paddingBottom: wx(16) },
  pvButton: { flex: 1, paddingVertical: wx(8) },
});
