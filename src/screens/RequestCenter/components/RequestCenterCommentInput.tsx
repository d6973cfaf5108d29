import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvMessengerListInput, type PvMessengerListInputProps } from '~/components/PvMessengerListInput';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { useCondoColors, useUser } from '~/core/buildings';
import { applySolidOpacityColor, getTextColor } from '~/core/colors';
import { useKeyboardVisible } from '~/core/hooks';
import type { PickedFile, StoredEntry } from '~/server/attachments';
import { color, gStyles, useBottomInset, wx } from '~/theme';
import { t } from '~/translations';
import type { Channel } from '../ticketConversation';

interface RequestCenterCommentInputProps extends Omit<PvMessengerListInputProps, 'onSubmit'> {
  /** What it rejects, or answers with false, comes back into the input. */
  onSubmit: (text: string, files: StoredEntry[], newFiles: PickedFile[], channel: Channel) => unknown;
  /** The user deals with the building's tickets. */
  canManage: boolean;
}

const channels = [
  { channel: 'public', title: 'REPLY' },
  { channel: 'internal', title: 'INTERNAL_NOTE' },
] as const;

/** Where a ticket is answered, and where managers leave notes for each other. */
export const RequestCenterCommentInput = ({ onSubmit, canManage, ...inputProps }: RequestCenterCommentInputProps) => {
  const { primary } = useCondoColors();
  const { role } = useUser();
  const isKeyboardVisible = useKeyboardVisible();
  const bottomInset = useBottomInset();
  const [chosen, setChosen] = useState<Channel>('public');
  const hasChoice = role === 'manager' && canManage;
  const channel = hasChoice ? chosen : 'public';
  const isWithdrawn = chosen !== channel;
  const background = channel === 'internal' ? styles.note : styles.reply;
  const line = { borderBottomWidth: 1, borderColor: applySolidOpacityColor(primary, 20) };
  const chosenLine = { borderBottomWidth: 2, borderColor: primary };

  return (
    <View style={[gStyles.border.top, background, { paddingBottom: isKeyboardVisible ? 0 : bottomInset }]}>
      {hasChoice && (
        <View role="tablist" style={gStyles.utils.flexRow}>
          {channels.map((tab) => (
            <PvTouchable
              key={tab.channel}
              role="tab"
              aria-selected={tab.channel === channel}
              onPress={() => setChosen(tab.channel)}
              style={[styles.tab, tab.channel === channel ? chosenLine : line]}
            >
              <PvText
                title={t(tab.title)}
                style={[gStyles.text.regular14, tab.channel === channel && { color: getTextColor(primary) }]}
              />
            </PvTouchable>
          ))}
          <View style={[gStyles.utils.flex1, line]} />
        </View>
      )}
      <PvMessengerListInput
        key={String(isWithdrawn)} // a note whose writer loses the right to it must not stand there as a reply
        placeholder={t(channel === 'internal' ? 'WRITE_NOTE' : 'WRITE_REPLY')}
        {...inputProps}
        kind={channel} // a note for colleagues must not come back as a reply
        containerStyle={[styles.input, background, inputProps.disabled && gStyles.utils.halfOpacity]}
        onSubmit={(text, files, newFiles) => onSubmit(text, files, newFiles, channel)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  note: { backgroundColor: color.lightYellow },
  reply: { backgroundColor: color.background.white },
  tab: { minHeight: 44, justifyContent: 'center', paddingHorizontal: wx(16) },
  input: { borderTopWidth: 0, paddingVertical: wx(8) },
});
