import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import type { FileEntry } from '~/components/FileTile';
import { type MessageInputHandle, PvMessengerListInput } from '~/components/PvMessengerListInput';
import { PvPageContent } from '~/components/PvPageContent';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import { mostFiles } from '~/server/attachments';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { GroupMessageBubbles } from './components/GroupMessageBubbles';
import { type GroupMessage, joinMessages } from './shareRules';

interface IncidentSendMessageProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  /** What has been written before. */
  message: string;
  files: FileEntry[];
  /** Whom the message is for. */
  navTitle: string;
  onDone: (written: GroupMessage) => void;
}

/** Writes what one group of people is told. It is sent with the manager's action. */
const IncidentSendMessageScreen = ({ message, files, navTitle, onDone, ...chrome }: IncidentSendMessageProps) => {
  const { componentId, setButtons, setNavTitle } = chrome;
  const [messages, setMessages] = useState<GroupMessage[]>(message || files.length > 0 ? [{ message, files }] : []);
  const page = useRef<ScrollViewInstance>(null);
  const input = useRef<MessageInputHandle>(null);

  useEffect(() => setNavTitle(navTitle), []);
  /** With one more message, unless that has too many files. */
  const extend = (message: string, newFiles: FileEntry[]) => {
    const next = [{ message, files: newFiles }, ...messages];
    if (joinMessages(next).files.length <= mostFiles) return next;
    Alerts.alert(t('FILE_ERROR'), t('FILE_ERROR_LEN'));
    return undefined;
  };
  const add = (message: string, newFiles: FileEntry[]) => {
    const next = extend(message, newFiles);
    if (next) setMessages(next);
    return next !== undefined;
  };
  /** Takes along what is written and hasn't been added. */
  const finish = async () => {
    const { text = '', newFiles = [] } = input.current?.getDraft() ?? {};
    const all = text.trim() || newFiles.length > 0 ? extend(text.trim(), newFiles) : messages;
    if (!all) return;
    onDone(joinMessages(all));
    await dismissModal(componentId);
  };
  useDoneButton(setButtons, finish, { disabled: messages.length === 0 });

  return (
    <PvPageContent border>
      <KeyboardPlace style={gStyles.utils.flex1}>
        <ScrollView
          ref={page}
          keyboardShouldPersistTaps="handled"
          onContentSizeChange={() => page.current?.scrollToEnd({ animated: false })}
          contentContainerStyle={styles.messages}
        >
          <View role="list" style={styles.list}>
            {[...messages].reverse().map((written, place) => (
              <GroupMessageBubbles key={place} {...written} />
            ))}
          </View>
        </ScrollView>
        <PvMessengerListInput ref={input} focusKeyboard onSubmit={(text, _stored, newFiles) => add(text, newFiles)} />
      </KeyboardPlace>
    </PvPageContent>
  );
};
export default IncidentSendMessageScreen;

const styles = StyleSheet.create({
  messages: { flexGrow: 1, justifyContent: 'flex-end', padding: wx(16) },
  list: { gap: wx(8) },
});
