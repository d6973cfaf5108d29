import { type RefObject, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { Alerts, showToast } from '~/components/alerts';
import { FilePicker } from '~/components/FilePicker';
import { useCondo, usePermission, useUser } from '~/core/buildings';
import { PvFilePickerErrorManagement } from '~/core/files';
import { useAttempt } from '~/core/hooks';
import { createMerger } from '~/core/values/merge';
import { dismissModal } from '~/navigation/operations';
import { mostFiles } from '~/server/attachments';
import { getErrorText } from '~/server/errorText';
import { readNow } from '~/server/othersChanges';
import { createSender, sendChange } from '~/server/sendOnce';
import { t } from '~/translations';
import type { KesuPostEditorHandle } from './components/KesuPostEditor';
import { kesuMediasUpload } from './kesuMedia';
import type { KesuPost } from './kesuPost';
import { createPost, editPost, findPost, findPosts } from './kesuService';
import { isWaiting, type PostDraft, startDraft, toPostInput } from './postDraft';

export interface PostFormOptions {
  componentId: string;
  /** The post has a text already. */
  isEdit?: boolean;
  /** The post to change; without it a new one is written. */
  editData?: KesuPost;
  /** Where that post is read; the selected building unless told otherwise. */
  condoId?: string;
  /** Receives the saved post; the form closes once this has settled. */
  onDone?: (post: KesuPost) => unknown;
  /** Widens the list behind the form, which may hold planned posts alone. */
  onResetFilter?: () => void;
}

/** A post that is being written, and how it is sent. */
export const usePostForm = (editor: RefObject<KesuPostEditorHandle | null>, options: PostFormOptions) => {
  const { componentId, isEdit = false, editData, onDone, onResetFilter } = options;
  const postId = editData?._id;
  const user = useUser();
  const author = (postId && editData.createdByUser) || user;
  const { id: selectedId } = useCondo();
  // Stays when another building is selected meanwhile.
  const [condoId] = useState(options.condoId ?? selectedId ?? editData?.condoIds?.[0] ?? '');
  const timezone = useCondo(condoId).info?.timezone ?? '';
  const canAnnounce = usePermission('kesu.addAnnouncement', condoId);

  const [opened] = useState(() => startDraft(editData, { condoId, isEdit }));
  const [draft, setDraft] = useState(opened);
  const latest = useRef(draft);
  latest.current = draft;
  const change = (changes: Partial<PostDraft>) => setDraft((before) => ({ ...before, ...changes }));
  const isEditable = isWaiting(editData, draft);

  const { isBusy, attempt } = useAttempt();
  const [failure, setFailure] = useState('');
  const [wasTitleMissing, setTitleMissing] = useState(false);
  const isTitleEmpty = draft.announcementTitle.trim() === '';

  const [sendOnce] = useState(createSender<KesuPost>);
  /** Made with the first press: only then has the editor told with which text it began. */
  const merge = useRef<ReturnType<typeof createMerger<PostDraft & { message: string }>>>(undefined);
  const save = async (shownMessage?: string) => {
    const written = shownMessage ?? JSON.stringify(await editor.current?.getContents());
    merge.current ??= createMerger({ ...opened, message: editor.current?.getStart() ?? editData?.message ?? '' });
    // Its author and a manager may change a post side by side.
    const stored = postId && (await readNow(() => findPost(postId, condoId)));
    const { message, ...sent } = merge.current(
      { ...draft, message: written },
      stored ? { ...startDraft(stored, { condoId, isEdit }), message: stored.message ?? '' } : undefined,
    );
    const filesId = await kesuMediasUpload(sent.attachments, condoId, author._id);
    const post = toPostInput(sent, {
      message,
      filesId,
      canAnnounce,
      canSchedule: !postId || isEditable,
      timezone,
    });
    const saved = postId
      ? await sendChange(() => editPost(postId, condoId, sent.condoIds, post))
      : await sendOnce({
          choice: [draft, post.message],
          send: () => createPost(draft.condoIds, post),
          look: () => findPosts(draft.condoIds[0], post),
        });
    if (!saved) throw new Error('The server kept no post');
    if (editData?.schedule && !saved.schedule) onResetFilter?.();
    await onDone?.(saved);
  };

  /** Sends the post, with the text that a preview has shown if there is one. */
  const send = (message?: string) =>
    attempt(async () => {
      const tell = (text: string) => message !== undefined && showToast({ type: 'error', text }); // it covers the form
      setFailure('');
      if (canAnnounce && draft.isAnnouncement && isTitleEmpty) {
        change({ announcementTitle: '' });
        setTitleMissing(true);
        tell(t('FEED__ERROR_ANNOUNCEMENT'));
        return false;
      }
      try {
        await save(message);
        return await dismissModal(componentId);
      } catch (error) {
        const text = getErrorText(error);
        setFailure(text);
        tell(text);
        return false;
      }
    });

  const addPhotos = async () => {
    Keyboard.dismiss();
    try {
      const picked = [await FilePicker.showPicker({ multiple: true, mediaType: 'photo' })].flat();
      const attachments = [...latest.current.attachments, ...picked]; // some may be gone by now
      if (attachments.length <= mostFiles) change({ attachments });
      else Alerts.standard(t('FILE_LIMIT_ERROR_TITLE'), t('FILE_LIMIT_ERROR_MESSAGE'));
    } catch (error) {
      PvFilePickerErrorManagement(error as Error);
    }
  };

  return {
    author,
    condoId,
    canAnnounce,
    draft,
    change,
    /** The post is still planned, so that everything about it can change. */
    isEditable,
    isTitleMissing: wasTitleMissing && isTitleEmpty,
    failure,
    isSending: isBusy,
    send,
    addPhotos,
  };
};

export type PostFormState = ReturnType<typeof usePostForm>;
