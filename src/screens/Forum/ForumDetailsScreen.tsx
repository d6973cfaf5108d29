/*
 * Shows one forum post or poll above its comments, with the actions that the user's permissions
 * allow. `useForumComments` supplies the comments and the functions that write and delete them,
 * and the message list displays them. Editing opens the form in a modal and hands it `refetch`,
 * while deleting asks first and then leaves the screen. The button in the title bar and a long
 * press on the post both open the same sheet of actions.
 */
import { useEffect, useRef, useState } from 'react';
import { Pressable } from 'react-native';
import { Alerts } from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvMessageList } from '~/components/PvMessageList';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { usePermission, useUser } from '~/core/buildings';
import { StoreTestBuildings } from '~/core/config';
import { StatsService } from '~/core/reports';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardPlace } from '~/platform/keyboard';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { useDeletion } from '~/shell/useDeletion';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { CommonTopic } from './components/CommonTopic';
import { type ForumPost, getPostActions, isPoll } from './forumRules';
import { deleteForum, forumService } from './forumService';
import { useForumComments } from './useForumComments';

interface ForumDetailsScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  post: ForumPost;
  /** Reads the post again. */
  refetch: () => void;
  /**
   * Handed on to the message list, to open with the cursor in the comment field.
   */
  focusKeyboard?: boolean;
}

/** A post with its comments. */
export const ForumDetailsScreen = ({ post, refetch, focusKeyboard, ...chrome }: ForumDetailsScreenProps) => {
  const { componentId, setButtons, setNavTitle } = chrome;
  const { _id: userId, role } = useUser();
  const canSeePost = usePermission('forum.seeSubject');
  const canAnswer = usePermission('forum.answerSubject');
  const canWriteSubject = usePermission('forum.writeSubject');
  const canDeletePost = usePermission('forum.deleteSubject');
  const isAuthor = post.createdBy?._id === userId;
  // Authorship and permissions are combined in `getPostActions`; the sheet and the ways to open it
  // follow its answer.
  const { canEdit, canDelete } = getPostActions({ isAuthor, canWriteSubject, canDeletePost });
  const { thread, comments, saving, postReply, deleteReply } = useForumComments(post);
  const { isDeleting, deleteAndLeave } = useDeletion(componentId);
  // Set by the topic while an input of the poll has the focus. The comment field is hidden
  // meanwhile, so that only one of the two is on the screen.
  const [isFocusPoll, setFocusPoll] = useState(false);
  // Empty until the sheet is rendered, which is why the calls through it use `?.`.
  const sheet = useRef<{ showSelector(): void }>(null);
  const showPostActions = () => canDelete && sheet.current?.showSelector();

  // Runs once for each opening, so reading the post again after a vote or a comment doesn't count
  // as another reading. Managers aren't counted at all; authors are recorded as readers, but their
  // own visit isn't added to the post.
  useEffect(() => {
    setNavTitle(t(isPoll(post) ? 'FORUM_POLL' : 'FORUM_POST'));
    if (role === 'manager') return;
    void StatsService.addRecord('forum.readPost', { tags: { objectId: post._id, objectLabel: post.message } });
    if (!isAuthor) forumService.updateForumVisit(post._id);
  }, []);
  usePictureButtons(setButtons, [
    canDelete && { value: 'moreHoriz', 'aria-label': t('FORUM_OPTION'), onPress: () => sheet.current?.showSelector() },
  ]);

  // Has to stay below the hooks: React needs them called in the same order on each render, even if
  // the permission changes while the screen is open.
  if (!canSeePost) return <PvRestrictedAccess />;

  // Passing `post` is what turns the form from writing into changing; it calls `refetch` once the
  // change has been sent.
  const editPost = () =>
    showModal({ screen: 'forum.create', passProps: { isCreatePoll: isPoll(post), post, refetch } });
  // Nothing is deleted until the alert is confirmed. The question differs for one's own post and
  // for somebody else's.
  const confirmDelete = () =>
    Alerts.confirmLoss(t('DELETE'), t(isAuthor ? 'DELETE_OWN_POST' : 'DELETE_TOPIC_CONFIRM_MESSAGE'), t('DELETE'), () =>
      deleteAndLeave(() => deleteForum(post._id)),
    );

  // The post is the list's child, so it is part of the list of comments. Its `Pressable` isn't
  // accessible itself, since it would otherwise merge everything in the post into one element for
  // screen readers. The spinner serves both saving a comment and deleting the post.
  return (
    <PvPageContent border>
      <KeyboardPlace style={gStyles.utils.flex1}>
        <PvMessageList
          {...thread}
          condoId={post.condoId ?? undefined}
          comments={comments}
          watchCollections={['forumCommentPosts']}
          extraData={post}
          section="forum"
          writePermission="forum.answerSubject"
          canEditMessage={canAnswer}
          canDeleteOwnMessage={canAnswer}
          canDeleteMessage={canDeletePost}
          enableReport={StoreTestBuildings.includes(post.condoId ?? '')}
          inputPlaceholder={t('TAP_TO_WRITE_COMMENT')}
          focusKeyboard={focusKeyboard}
          showInput={!isFocusPoll}
          takesEmptied
          onReply={postReply}
          onDelete={deleteReply}
        >
          <Pressable accessible={false} onLongPress={showPostActions}>
            <CommonTopic post={post} focusInput={isFocusPoll} isFocus={setFocusPoll} />
          </Pressable>
        </PvMessageList>
      </KeyboardPlace>
      <PvSpinner visible={saving || isDeleting} />
      <DovraActionSheet
        ref={sheet}
        title={t('FORUM_OPTION')}
        actions={[
          canEdit && { label: t('EDIT'), action: editPost },
          canDelete && { label: t('DELETE'), action: confirmDelete },
        ]}
      />
    </PvPageContent>
  );
};
