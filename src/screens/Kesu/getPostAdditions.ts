/*
 * Builds the handlers for the buttons beside the text from the form's state and the editor's
 * handle. The preview and the poll open as screens that report back through callbacks, while
 * photos go straight to the form.
 */
import type { RefObject } from 'react';
import { Keyboard } from 'react-native';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { PostAdditions } from './components/AddButtons';
import type { KesuPostEditorHandle } from './components/KesuPostEditor';
import type { KesuPost, PollData } from './kesuPost';
import { takesComments } from './postDraft';
import type { PostFormState } from './usePostForm';

interface WrittenPost extends Pick<ScreenProps, 'push'> {
  editor: RefObject<KesuPostEditorHandle | null>;
  form: PostFormState;
  /** The post that is being edited. */
  post?: KesuPost;
  /** Its poll, too. */
  canChangeAll: boolean;
  /** Without a text it can be looked at, but not sent. */
  hasText: boolean;
}

/** What the buttons beside the text do. Each takes the keyboard away first. */
export const getPostAdditions = ({ editor, form, post, canChangeAll, hasText, push }: WrittenPost): PostAdditions => {
  const { draft, change, send, addPhotos } = form;
  // The handlers keep these values from the moment of the call, so they have to be built anew when
  // the draft changes.
  const { isAnnouncement, announcementTitle, attachments, pollData, urlPreview } = draft;
  // The editor runs in a page of its own and is therefore blurred through its handle, without
  // waiting for the result.
  const stopWriting = () => {
    Keyboard.dismiss();
    void editor.current?.blur();
  };
  return {
    async openPreview() {
      stopWriting();
      // The text is read from the editor at the press. If the editor is not mounted, subject
      // becomes undefined.
      const subject = JSON.stringify(await editor.current?.getContents());
      await push({
        screen: 'kesu.preview',
        passProps: {
          subject,
          attachments,
          urlPreview,
          pollData,
          announcementTitle,
          addAnnouncement: isAnnouncement,
          isCommentable: takesComments(draft),
          isPostButtonDisabled: !hasText,
          kesuPost: post,
          onDone: send,
        },
      });
    },
    onAddPhotoPress() {
      stopWriting();
      void addPhotos();
    },
    openPoll() {
      stopWriting();
      // A null from the poll screen clears the draft's poll.
      const onDonePoll = (poll: PollData | null) => change({ pollData: poll });
      void showModal({ screen: 'kesu.poll', passProps: { onDonePoll, pollData, editable: canChangeAll } });
    },
    isPollDisabled: !canChangeAll,
  };
};
