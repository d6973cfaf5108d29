import { useEffect, useMemo, useRef, useState } from 'react';
import { watchAppEvent } from '~/core/events';
import { GetKesuListDocument } from '~/graphql';
import { pushActionScreen, showActionModal } from '~/navigation/operations';
import { tellFailure } from '~/server/errorText';
import { useGqlList } from '~/server/gqlLists';
import { t } from '~/translations';
import type { PostAction } from './components/PostMenu';
import type { KesuListItem, KesuPost } from './kesuPost';
import { belongsIn, type KesuSearch, toQuery } from './kesuSearch';
import { deletePost, pinPost } from './kesuService';
import { openReport } from './openReport';

/** The posts of a building that a search finds, and what can be done with them. */
export const useKesuFeed = (condoId: string) => {
  const [search, setSearch] = useState<KesuSearch>({});
  const source = useGqlList(GetKesuListDocument, { searchBy: toQuery(search), condoId });
  /** Posts that are being deleted. */
  const [hidden, setHidden] = useState<readonly string[]>([]);
  const latest = useRef({ search, condoId, list: source.list });
  latest.current = { search, condoId, list: source.list };

  useEffect(() => {
    const deletions = watchAppEvent('kesu_deleted').subscribe(({ postId }) => latest.current.list.remove(postId));
    const editions = watchAppEvent('kesu_edited').subscribe((post) => latest.current.list.update(post._id, post));
    return () => {
      deletions.unsubscribe();
      editions.unsubscribe();
    };
  }, []);

  // These never change, so that no card is drawn again for them.
  const actions = useMemo(() => {
    const place = (saved: KesuPost) => {
      const { list, search, condoId } = latest.current;
      const isNew = saved.createdAt === saved.updatedAt;
      if (isNew && belongsIn(search, saved, condoId)) list.prepend([saved]);
    };

    const write = async (editData?: KesuPost) => {
      const isEdit = Boolean(editData?.message);
      const title = t(isEdit ? 'EDIT_POST' : 'CREATE_POST');
      const onResetFilter = () => setSearch({});
      const { result, close } = showActionModal<KesuPost | undefined>({
        screen: 'kesu.create',
        title,
        dissmissWithGestures: false, // a text could be lost
        passProps: { isEdit, title, editData, onResetFilter },
      });
      const saved = await result;
      if (saved) place(saved);
      close();
    };

    const remove = async (postId: string, removeAll: boolean) => {
      setHidden((ids) => [...ids, postId]);
      try {
        await deletePost(postId, latest.current.condoId, removeAll);
      } catch (error) {
        setHidden((ids) => ids.filter((id) => id !== postId));
        tellFailure(error);
      }
    };

    const togglePin = async ({ _id: postId, pin }: KesuListItem) => {
      const { list, condoId } = latest.current;
      const { pinned, unpinned } = (await pinPost(postId, condoId, !pin)) ?? {};
      if (pinned) {
        list.remove(pinned._id);
        list.prepend([{ ...pinned, pin: true }]);
      }
      if (unpinned) list.update(unpinned._id, { ...unpinned, pin: false });
    };

    const act = (action: PostAction, post: KesuListItem) => {
      if (action === 'edit') void write(post);
      else if (action === 'pin') void togglePin(post);
      else if (action === 'report') void openReport('post', post._id);
      else void remove(post._id, action === 'delete-all');
    };

    const open = async (kesuPost: KesuListItem) => {
      const passProps = { kesuPost, html: kesuPost.message };
      const answer = await pushActionScreen<PostAction | undefined>({ screen: 'kesu.details', passProps }).result;
      if (answer === 'delete' || answer === 'delete-all') act(answer, kesuPost);
    };
    return { write, act, open };
  }, []);

  return { search, setSearch, source, hidden, ...actions };
};
