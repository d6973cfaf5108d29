import { useEffect, useRef } from 'react';
import { Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { useForumQuery } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { useOneFromCollection, usePublication } from '~/server/meteor';
import { useBlockedContent } from '~/server/usersService';
import { ForumDetailsScreen } from './ForumDetailsScreen';
import type { ForumFeedPost } from './forumFeedPost';

declare module '~/server/meteor/documents' {
  interface Collections {
    /** The activity feed reads them; to the detail they say no more than that a post has changed. */
    forumPosts: ForumFeedPost;
  }
}

interface ForumDetailProps extends Pick<ScreenProps, 'componentId' | 'setButtons' | 'setNavTitle'> {
  postId: string;
  condoId?: string | null;
  type?: string | null;
  /** Opens with the cursor in the comment field. */
  focusKeyboard?: boolean;
}

/** Reads a post, and reads it again when others vote, comment or change it. */
const ForumDetailHook = ({ postId, focusKeyboard, ...chrome }: ForumDetailProps) => {
  const query = useForumQuery({ variables: { forId: [postId] }, fetchPolicy: 'cache-and-network' });
  const refetch = () => void query.refetch().catch(() => undefined); // what is shown stays
  usePublication('forum-detail', postId);
  const told = useOneFromCollection('forumPosts', postId);
  const former = useRef(told);
  useEffect(() => {
    if (former.current && former.current !== told) refetch();
    former.current = told;
  }, [told]);

  if (useBlockedContent(postId)) return <Pv404NotFound setButtons={chrome.setButtons} />;
  return (
    <Loaded from={query}>
      {({ forum }) => {
        const [post] = forum ?? [];
        if (!post) return <Pv404NotFound setButtons={chrome.setButtons} />;
        return <ForumDetailsScreen {...chrome} post={post} refetch={refetch} focusKeyboard={focusKeyboard} />;
      }}
    </Loaded>
  );
};
export default ForumDetailHook;
