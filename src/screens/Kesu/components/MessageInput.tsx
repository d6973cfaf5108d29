import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { LayoutAnimation, StyleSheet, type TextInputInstance, View } from 'react-native';
import { BorderedInput } from '~/components/BorderedInput';
import { PvImage } from '~/components/PvImage';
import { PvImageTouchable } from '~/components/PvImageTouchable';
import { emptyDraft } from '~/components/PvMessengerListInput/draft';
import { useLastingFocus } from '~/components/PvMessengerListInput/useLastingFocus';
import { useLeftMessages } from '~/components/PvMessengerListInput/useLeftMessages';
import { PvTouchable, touchArea } from '~/components/PvTouchable';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { useCondoColors, useUser } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import { useAttempt, useIsOpen } from '~/core/hooks';
import { tellUnsent } from '~/server/errorText';
import { getUnsent } from '~/server/sendOnce';
import { color, gStyles, IS_IOS, wx } from '~/theme';
import { t } from '~/translations';

interface MessageInputProps {
  ref?: Ref<{ focus(): void }>;
  /** Of the comment that is being mended. A new one begins with a new `key`. */
  initialText?: string;
  /** Names what is written to, or mended: what fails after its writer has left is there again when they come back. */
  thread?: string;
  /** Rejects what could not be sent, which then stays in the field. */
  onSubmit: (text: string) => Promise<unknown>;
  editable?: boolean;
  /** Leaves the comment as it was. */
  onReset: () => void;
}

/** Where comments are written and mended. */
export const MessageInput = ({
  ref,
  initialText = '',
  thread,
  onSubmit,
  editable = true,
  onReset,
}: MessageInputProps) => {
  const { primary } = useCondoColors();
  const user = useUser();
  const [text, setText] = useState(initialText);
  const { isBusy, attempt } = useAttempt();
  const isOpen = useIsOpen();
  const leave = useLeftMessages(thread, ({ text: unsent }) =>
    setText((typed) => (typed === initialText ? unsent : [unsent, typed].filter(Boolean).join('\n'))),
  );
  const field = useRef<TextInputInstance>(null);
  const focus = useLastingFocus(field);
  useImperativeHandle(ref, () => ({ focus }));
  useEffect(() => {
    if (initialText) focus();
  }, [initialText, focus]);

  const isSendable = text.trim() !== '';
  const type = (typed: string) => {
    if ((typed.trim() !== '') !== isSendable) LayoutAnimation.configureNext(LayoutAnimation.Presets.linear);
    setText(typed);
  };
  const send = () =>
    attempt(async () => {
      try {
        await onSubmit(text);
        type('');
      } catch (error) {
        tellUnsent(error, t('MSG_POST_ERROR_TEXT'));
        if (!isOpen.current) await leave({ ...emptyDraft, text }, getUnsent(error) || undefined);
      }
    });

  return (
    <View style={styles.row}>
      <PvUserAvatar small disableContactBtn forUser={user} />
      <BorderedInput
        ref={field}
        multiline
        autoCorrect
        rows={1}
        editable={editable && !isBusy}
        placeholder={`${t('WRITE_COMMENT')}...`}
        aria-label={t('WRITE_COMMENT')}
        value={text}
        onChangeText={type}
        style={styles.field}
      />
      {initialText !== '' && (
        <PvImageTouchable name="close" onPress={onReset} aria-label={t('CANCEL')} testID="exitEditModeButton" />
      )}
      {isSendable && (
        <PvTouchable
          disabled={isBusy || !editable}
          onPress={() => void send()}
          aria-label={t('SEND')}
          testID="sendMessageButton"
          style={touchArea(wx(36))}
        >
          <View style={[styles.send, { backgroundColor: isBusy ? color.inactive : primary }]}>
            <PvImage name="send" size={wx(24)} color={getToneOn(primary)} />
          </View>
        </PvTouchable>
      )}
    </View>
  );
};

// A phone's field grows with its text by itself, a browser's is told to.
const growing: object = { fieldSizing: 'content' };

const styles = StyleSheet.create({
  row: {
    ...gStyles.border.top,
    ...gStyles.pv8h16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: wx(12),
    backgroundColor: color.background.white,
  },
  field: { ...growing, flex: 1, minHeight: 44, paddingVertical: 12, maxHeight: wx(6 * (IS_IOS ? 17 : 20)) },
  send: { ...gStyles.utils.flexCenter, width: wx(36), height: wx(36), borderRadius: wx(18) },
});
