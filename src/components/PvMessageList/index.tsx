import { type ReactElement, type ReactNode, useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { checkUserHasRight, type Right } from '~/core/buildings';
import type { PickedFile, StoredEntry } from '~/server/attachments';
import { Meteor, useRawCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import type { IndexEntry } from '~/server/pagedPublications';
import { isUnsent } from '~/server/sendOnce';
import { useReportedContent } from '~/server/usersService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { LiveView } from '../LiveView';
import { PvActionSheet } from '../PvActionSheet';
import { type FeedItem, PvFeedList, type PvFeedListProps } from '../PvFeedList';
import { type MessageInputHandle, PvMessengerListInput, type PvMessengerListInputProps } from '../PvMessengerListInput';
import { PvText } from '../PvText';
import { getAllowedActions, type MessageRights } from './messageRights';
import { PvMessageListItem } from './PvMessageListItem';
import type { ThreadMessage } from './types';
import { useMessageActions } from './useMessageActions';

export type { ThreadMessage } from './types';
export { useComments } from './useComments';

type ListProps = Pick<
  PvFeedListProps,
  | 'queryParam'
  | 'queryParamName'
  | 'watchCollections'
  | 'inverted'
  | 'onNewItem'
  | 'extraData'
  | 'getCollectionIndexArray'
>;
type InputProps = Pick<PvMessengerListInputProps, 'focusKeyboard' | 'takesEmptied' | 'inputTestID' | 'sendTestID'>;

interface PvMessageListProps extends ListProps, InputProps, MessageRights {
  /** The publication that gives the thread page by page. */
  subscription?: string;
  condoId?: string;
  pageSize?: number;
  /** The messages by id. */
  comments?: Record<string, ThreadMessage>;
  /** Above the messages: the post or ad itself. */
  children?: ReactNode;
  label?: string;
  /** Under which the messages' files are stored. */
  section?: string;
  /** In place of the standard row. */
  renderItem?: (row: { item: FeedItem; onLongPress: (message: ThreadMessage) => void }) => ReactElement | null;
  showInput?: boolean;
  /** Names what is written to while there is no `queryParam` yet. */
  newThread?: string;
  inputPlaceholder?: string;
  /** Tells the people of the conversation `queryParam` when the user is writing. */
  trackTyping?: boolean;
  peopleTyping?: UserDocument[];
  canWriteMessage?: boolean;
  /** The right that lets the user write, unless `canWriteMessage` says it. */
  writePermission?: Right;
  /** Offers to report messages, and hides those that the user has blocked. */
  enableReport?: boolean;
  actionSheetBlocked?: boolean;
  /**
   * Sends a new message, or changes the one whose id is given. What it rejects, or answers with an `Unsent`, comes back
   * into the input; telling the user is up to the screen.
   */
  onReply?: (text: string, keptFiles: StoredEntry[], newFiles: PickedFile[], editedMessageId?: string) => unknown;
  onDelete?: (messageId: string, text: string) => unknown;
}

const useWriteRight = ({ canWriteMessage, writePermission, condoId }: PvMessageListProps) => {
  useRawCollection('sessionRoles'); // draws again when the rights change
  return canWriteMessage ?? (!writePermission || checkUserHasRight(writePermission, Meteor.userId, condoId));
};

const TypingLine = ({ people }: { people: UserDocument[] }) => {
  const names = people.map(({ profile }) => profile?.firstname).join(', ');
  return (
    <LiveView text={`${names} ${t('IS_TYPING')}`} style={styles.typing}>
      <PvText title={names} style={gStyles.text.bold12} />
      <PvText title={` ${t('IS_TYPING')}`} style={gStyles.text.regular12} />
    </LiveView>
  );
};

/** The comments under a post, or the messages of a conversation, with the input below them. */
export const PvMessageList = (props: PvMessageListProps) => {
  const { comments = {}, queryParam, children, label, section, extraData, enableReport, peopleTyping = [] } = props;
  const users = useRawCollection('users');
  const reported = useReportedContent();
  const canWrite = useWriteRight(props);
  const input = useRef<MessageInputHandle>(null);
  const [editedId, setEditedId] = useState<string>();
  const entries = useRef<readonly IndexEntry[]>([]);
  const drawnFrom = useMemo(() => ({ extraData, comments, users, reported }), [extraData, comments, users, reported]);

  const { sheet, items, showActions } = useMessageActions({
    enableReport,
    onDelete: props.onDelete,
    getAllowed: (message) =>
      getAllowedActions(message, props, {
        userId: Meteor.userId,
        canWrite,
        shown: entries.current.flatMap(({ itemId }) => comments[itemId] ?? []),
      }),
    onEdit: props.showInput
      ? ({ _id, text = '', attachments = [] }) => {
          input.current?.focus();
          input.current?.setText(text);
          input.current?.setFiles(attachments);
          setEditedId(_id);
        }
      : undefined,
  });
  const latestShow = useRef(showActions);
  latestShow.current = props.actionSheetBlocked ? () => {} : showActions;
  // The same for as long as the thread is there, so that rows are drawn for their own changes only.
  const openActions = useCallback((message: ThreadMessage) => latestShow.current(message), []);

  const submit = async (text: string, keptFiles: StoredEntry[], newFiles: PickedFile[]) => {
    if (!editedId) return props.onReply?.(text, keptFiles, newFiles);
    setEditedId(undefined);
    let isSent = false;
    try {
      isSent = !isUnsent(await props.onReply?.(text, keptFiles, newFiles, editedId));
    } finally {
      // The input has the text again, and it still belongs to the same message.
      if (!isSent) setEditedId((current) => current ?? editedId);
    }
    return isSent;
  };

  const renderItem = ({ item }: { item: FeedItem }) => {
    if (enableReport && reported.get(item.itemId)?.isBlocked) return null;
    if (props.renderItem) return props.renderItem({ item, onLongPress: openActions });
    const message = comments[item.itemId];
    if (!message) return <View style={styles.missing} />;
    return (
      <PvMessageListItem
        message={message}
        user={users[message.userId]}
        section={section}
        hasBorder={Boolean(item.next) || Number(item.idx) < 0}
        extraData={extraData}
        showMessageActions={openActions}
      />
    );
  };
  const header = Boolean(children || label) && (
    <>
      {children}
      {label ? (
        <View style={styles.label}>
          <PvText role="heading" title={label} style={gStyles.text.boldGray14} />
        </View>
      ) : null}
    </>
  );

  return (
    <View style={gStyles.utils.flex1}>
      {/* Also keeps the input at the bottom while there is nothing above it. */}
      <View style={gStyles.utils.flex1}>
        {(queryParam || children) && props.subscription ? (
          <PvFeedList
            subscription={props.subscription}
            condoId={props.condoId}
            queryParam={queryParam}
            queryParamName={props.queryParamName}
            watchCollections={props.watchCollections}
            pageSize={props.pageSize ?? 5}
            inverted={props.inverted}
            onNewItem={props.onNewItem}
            getCollectionIndexArray={(shown) => {
              entries.current = shown;
              props.getCollectionIndexArray?.(shown);
            }}
            autoreload
            header={header || undefined}
            extraData={drawnFrom}
            renderItem={renderItem}
          />
        ) : null}
      </View>
      {peopleTyping.length > 0 && <TypingLine people={peopleTyping} />}
      {props.showInput && (
        <PvMessengerListInput
          ref={input}
          disabled={!canWrite}
          isSelected={editedId !== undefined}
          section={section}
          placeholder={props.inputPlaceholder}
          focusKeyboard={props.focusKeyboard}
          takesEmptied={props.takesEmptied}
          thread={queryParam ?? props.newThread}
          kind={editedId}
          trackTyping={props.trackTyping ? queryParam : undefined}
          inputTestID={props.inputTestID}
          sendTestID={props.sendTestID}
          onSubmit={submit}
          cancelEdit={() => setEditedId(undefined)}
        />
      )}
      <PvActionSheet ref={sheet} header={t('REPLY_OPTION')} items={items} />
    </View>
  );
};

const styles = StyleSheet.create({
  label: { minHeight: wx(32), justifyContent: 'center', paddingHorizontal: wx(16) },
  missing: { height: 100 },
  typing: { ...gStyles.ph16, flexDirection: 'row', paddingVertical: wx(4), backgroundColor: color.mainBackground },
});
