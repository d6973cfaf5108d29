/*
 * Shows the same message list in two roles: comments under the newest forum post, and the latest
 * conversation of the signed-in user. Each role first looks up its subject and renders nothing
 * until there is one. The messages are read from shared collections, and replies go out through
 * Meteor.call. In both roles the picked files are uploaded first, and what the upload gives back
 * is sent along with the text.
 */
import { StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { FilePicker } from '~/components/FilePicker';
import { PvAuthorHeader } from '~/components/PvAuthorHeader';
import { PvMessageList, type ThreadMessage } from '~/components/PvMessageList';
import { PvProgressBar } from '~/components/PvProgressBar';
import { PvText } from '~/components/PvText';
import { getSelectedCondoId, useUser } from '~/core/buildings';
import { useGetForumListQuery } from '~/graphql';
import { AttachmentService, type FileSection, type PickedFile, type StoredEntry } from '~/server/attachments';
import { Meteor, useCollection, useMeteorSub, useRawCollection } from '~/server/meteor';
import { t } from '~/translations';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

/**
 * Gives the full list of files for a message: those it already had, then the new ones. An edit
 * must pass the files it keeps, as the result holds nothing else.
 */
const upload = async (section: FileSection, kept: StoredEntry[], files: PickedFile[]) => {
  const stored = await AttachmentService.uploadFiles(section, files);
  // A partial upload counts as a failure. With three files picked and two stored this throws, so
  // the caller doesn't go on to send a message that lacks a file.
  if (stored.length < files.length) throw new Error('Some files are missing');
  return [...AttachmentService.processExistingFiles(kept), ...stored];
};

/** Tells of a failed post as the screens do, and lets the input have it back. */
const telling =
  <Args extends unknown[]>(send: (...args: Args) => Promise<unknown>) =>
  async (...args: Args) => {
    // The error ends here: the returned function resolves to true or false and doesn't reject when
    // send fails, so its caller must look at the result.
    try {
      await send(...args);
      return true;
    } catch {
      Alerts.alert(t('MSG_POST_ERROR_TITLE'), t('MSG_POST_ERROR_TEXT'));
      return false;
    }
  };

const Comments = ({ postId }: { postId: string }) => {
  const condoId = getSelectedCondoId() ?? '';
  const comments = useRawCollection('forumCommentPosts') as unknown as Record<string, ThreadMessage>;
  // With a commentId this edits that comment, without one it posts a new one. The upload is
  // awaited before either call, so when it fails the alert appears and no comment is written or
  // changed.
  const reply = telling(async (text: string, kept: StoredEntry[], files: PickedFile[], commentId?: string) => {
    const filesId = await upload('forum', kept, files);
    if (commentId) await Meteor.call('modifComment', { condoId, commentId, newEdit: text, filesId });
    else await Meteor.call('forumCommentPost', { postId, comment: text, filesId }, condoId);
  });
  return (
    <PvMessageList
      subscription="forum-comments"
      queryParam={postId}
      queryParamName="postId"
      condoId={condoId}
      comments={comments}
      watchCollections={['forumCommentPosts']}
      section="forum"
      label="Comments"
      showInput
      inputPlaceholder="Write a comment"
      writePermission="forum.answerSubject"
      canEditMessage
      canDeleteOwnMessage
      enableReport
      onReply={reply}
      onDelete={(commentId) => Meteor.call('removeComment', { commentId, postId, condoId })}
    >
      <PvAuthorHeader user={useUser()} date={new Date()} edited />
      <PvText title="What shall we do about the bicycles?" />
    </PvMessageList>
  );
};

/** Under the newest post of the forum. */
const NewestPost = () => {
  const variables = { condoId: getSelectedCondoId(), withCount: false, withPinned: false };
  // Until the query has data the empty array stands in, so post is undefined and the destructuring
  // doesn't throw. The first item is taken, which makes the order of the list decide which post is
  // shown.
  const [post] = useGetForumListQuery({ variables }).data?.list?.page?.items ?? [];
  return post?._id ? <Comments postId={post._id} /> : null;
};

/**
 * The reply passes an empty list of kept files, so a message carries just the files picked for it.
 * addComment is called once their references are known.
 */
const Conversation = ({ id }: { id: string }) => {
  useMeteorSub('conversation-detail', id);
  const users = useRawCollection('users');
  const messages = useRawCollection('conversation-messages');
  // An id without a loaded user becomes an empty array, which flatMap drops: two people typing,
  // one of them known, give a list of one.
  const typing = useCollection('IsTyping', { conversationId: id });
  return (
    <PvMessageList
      subscription="conversation-messages"
      queryParam={id}
      queryParamName="messageId"
      pageSize={15}
      inverted
      comments={messages}
      showInput
      trackTyping
      peopleTyping={typing.flatMap(({ userId }) => users[`${userId}`] ?? [])}
      onReply={(text, _kept, files) =>
        upload('messenger', [], files).then((references) => Meteor.call('addComment', id, text, references))
      }
    />
  );
};

/** The user's latest conversation, if there is one. */
const Conversations = () => {
  useMeteorSub('messenger-feed', { condoId: getSelectedCondoId(), pageNumber: 0, id: -1 });
  // An empty collection gives undefined here, and then no list is mounted and no message
  // subscription is asked for.
  const [conversation] = useCollection('conversations');
  return conversation ? <Conversation id={conversation._id} /> : null;
};

export const Threads = () => (
  <SignedIn>
    <ModalHost>
      <Case name="comments">
        <View style={styles.frame}>
          <NewestPost />
          <PvProgressBar />
        </View>
      </Case>
      <Case name="conversation">
        <View style={styles.frame}>
          <Conversations />
        </View>
      </Case>
      <FilePicker />
    </ModalHost>
  </SignedIn>
);

/**
 * A fixed height gives each list a bounded area to scroll in, whatever the number of messages.
 */
const styles = StyleSheet.create({ frame: { height: 480 } });
