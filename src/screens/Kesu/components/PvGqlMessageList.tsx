import type { ReactElement, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvGqlFeedList, type PvGqlFeedListProps } from '~/components/PvGqlFeedList';
import { color, gStyles, wx } from '~/theme';
import { MessageInput } from './MessageInput';

type ListProps<Item extends { _id: string }> = Pick<
  PvGqlFeedListProps<Item>,
  'pager' | 'renderItem' | 'params' | 'searchBy' | 'fetchPolicy' | 'extraData'
>;

interface PvGqlMessageListProps<Item extends { _id: string }> extends ListProps<Item> {
  /** Reaches the input. */
  inputRef?: Ref<{ focus(): void }>;
  /** Above the comments: the post itself. */
  children: ReactElement;
  /** Rejects what could not be sent, which then stays in the input. */
  onSubmit: (text: string) => Promise<unknown>;
  /** Whether comments are taken already. */
  editable?: boolean;
  /** The comment that is being mended: it keeps its input even where no more comments are taken. */
  edited?: { _id: string; text: string | null };
  /** Names what new comments are written to. */
  thread: string;
  /** Ends the mending. */
  onReset: () => void;
  isCommentable?: boolean;
}

/** The comments of a post, the newest at the end, with the input below them. */
export const PvGqlMessageList = <Item extends { _id: string }>({
  inputRef,
  children,
  onSubmit,
  editable,
  edited,
  thread,
  onReset,
  isCommentable = true,
  ...list
}: PvGqlMessageListProps<Item>) => (
  <View style={gStyles.utils.flex1}>
    <PvGqlFeedList {...list} isKesuComments ListHeaderComponent={children} contentContainerStyle={styles.thread} />
    {(isCommentable || edited?.text) && (
      <MessageInput
        key={edited?._id}
        ref={inputRef}
        initialText={edited?.text ?? ''}
        thread={edited ? `${thread} ${edited._id}` : thread}
        onSubmit={onSubmit}
        editable={editable}
        onReset={onReset}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  thread: { flexGrow: 1, paddingBottom: wx(16), backgroundColor: color.mainBackground },
});
