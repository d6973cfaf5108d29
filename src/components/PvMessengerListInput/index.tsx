import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import {
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { useCondoColors } from '~/core/buildings';
import { getTextColor } from '~/core/colors';
import { type Attachment, parseAttachments } from '~/server/attachments';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { BorderedInput } from '../BorderedInput';
import { PvImageTouchable } from '../PvImageTouchable';
import { PvText } from '../PvText';
import { PvTouchable } from '../PvTouchable';
import { DraftFiles } from './DraftFiles';
import { canSend, countFiles, type Draft } from './draft';
import { type Submit, useDraft } from './useDraft';
import { useKeyboardLayout } from './useKeyboardLayout';
import { useLastingFocus } from './useLastingFocus';
import { useTypingNotices } from './useTypingNotices';

export interface MessageInputHandle {
  focus(): void;
  isFocused(): boolean;
  /** The text of a message to edit. */
  setText(text: string): void;
  /** Its stored files. */
  setFiles(attachments: Attachment[]): void;
  cancelEdit(): void;
  /** What is written and hasn't been sent. */
  getDraft(): Pick<Draft, 'text' | 'newFiles'>;
}

export interface PvMessengerListInputProps extends Omit<TextInputProps, 'ref' | 'style'> {
  ref?: Ref<MessageInputHandle>;
  onSubmit?: Submit;
  disabled?: boolean;
  /** A message is being edited. */
  isSelected?: boolean;
  cancelEdit?: () => void;
  /** An edited message can be sent with nothing left in it, which deletes it. */
  takesEmptied?: boolean;
  focusKeyboard?: boolean;
  isFocus?: boolean;
  /** Names what is written to. A message that fails after its writer has left is there again when they come back. */
  thread?: string | null;
  /** What is written, where a thread takes several kinds: a message that fails never comes back as another one. */
  kind?: string;
  /** The id of the conversation whose people see that the user is typing. */
  trackTyping?: string | null;
  noFile?: boolean;
  /** Under which the files of an edited message are stored, unless they say it themselves. */
  section?: string;
  /** Replaces what was typed. */
  text?: string;
  inputTestID?: string;
  sendTestID?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Where comments and messages are written, with up to five photos or films. */
export const PvMessengerListInput = ({
  ref,
  onSubmit,
  disabled,
  isSelected,
  cancelEdit,
  takesEmptied,
  focusKeyboard,
  isFocus,
  thread,
  kind,
  trackTyping,
  noFile,
  section,
  text,
  placeholder = t('WRITE_A_MESSAGE'),
  onChangeText,
  inputTestID,
  sendTestID,
  containerStyle,
  ...inputProps
}: PvMessengerListInputProps) => {
  const { primary } = useCondoColors();
  const field = useRef<TextInputInstance>(null);
  const { draft, read, change, edit, submit, pickFiles, clear } = useDraft(onSubmit, thread, kind);
  const typing = useTypingNotices(trackTyping);
  const isKeyboardOpen = useKeyboardLayout();

  const focus = useLastingFocus(field);
  useEffect(() => {
    if (isSelected || isFocus) focus();
  }, [isSelected, isFocus, focus]);
  useEffect(() => {
    if (text) change({ text });
  }, [text]);

  // A burst of presses sends once.
  const lastSending = useRef(Number.NEGATIVE_INFINITY);
  const submitOnce = () => {
    const now = performance.now();
    if (now - lastSending.current < 200) return;
    lastSending.current = now;
    void submit();
    typing.end();
  };
  const cancel = () => {
    clear();
    cancelEdit?.();
  };
  useImperativeHandle(ref, () => ({
    focus,
    isFocused: () => field.current?.isFocused() ?? false,
    setText: edit,
    setFiles: (attachments) =>
      change({ files: parseAttachments(attachments, section), fileCountBefore: attachments.length }),
    cancelEdit: cancel,
    getDraft: read,
  }));

  const isSendable = canSend(draft, isSelected && takesEmptied) && !disabled;
  return (
    <View style={[styles.box, containerStyle]}>
      {countFiles(draft) > 0 && <DraftFiles draft={draft} onChange={change} />}
      <View style={!isKeyboardOpen && styles.row}>
        <BorderedInput
          multiline
          autoCorrect
          rows={1}
          {...inputProps}
          ref={field}
          autoFocus={focusKeyboard}
          editable={!disabled}
          placeholder={placeholder}
          aria-label={placeholder}
          testID={inputTestID}
          value={draft.text}
          onChangeText={(typed) => {
            onChangeText?.(typed);
            change({ text: typed });
            typing.type();
          }}
          style={[styles.field, !isKeyboardOpen && gStyles.utils.flex1]}
        />
        <View style={styles.buttons}>
          {isSelected && (
            <PvTouchable onPress={cancel} style={styles.cancel}>
              <PvText title={t('CANCEL')} style={[gStyles.text.underlined, { color: getTextColor(primary) }]} />
            </PvTouchable>
          )}
          {!noFile && (
            <PvImageTouchable name="camera" disabled={disabled} onPress={pickFiles} aria-label={t('ADD_PHOTO')} />
          )}
          <PvImageTouchable
            name="send"
            color="primary"
            disabled={!isSendable}
            onPress={submitOnce}
            aria-label={t('SEND')}
            testID={sendTestID}
          />
        </View>
      </View>
    </View>
  );
};

// A phone's field grows with its text by itself, a browser's is told to.
const growing: object = { fieldSizing: 'content' };

const styles = StyleSheet.create({
  box: { ...gStyles.border.top, ...gStyles.pv8h16, backgroundColor: color.background.white },
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12) },
  // A single line stands in the middle.
  field: { minHeight: 44, maxHeight: 120, paddingVertical: 12, ...growing },
  buttons: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: wx(20), minHeight: 44 },
  cancel: { minHeight: 44, justifyContent: 'center' },
});
