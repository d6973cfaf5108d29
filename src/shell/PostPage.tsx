import type { PropsWithChildren, ReactNode } from 'react';
import { type Load, Loaded } from '~/components/Loaded';
import { Pv404NotFound } from '~/components/Pv404NotFound';
import { userReconectionLoader } from '~/components/Pv404NotFound/wrappers';
import { PvSpinner } from '~/components/PvSpinner';
import type { ScreenProps } from '~/navigation/types';
import { useRawCollection } from '~/server/meteor';
import type { UserDocument } from '~/server/meteor/documents';
import { useBlockedContent } from '~/server/usersService';
import { useDeletion } from './useDeletion';

type Chrome = Pick<ScreenProps, 'componentId' | 'setButtons'>;

/** What the post is shown with. */
export interface PostContext extends Chrome, ReturnType<typeof useDeletion> {
  author?: UserDocument;
}

interface PostPageProps<Post> extends Chrome {
  postId: string;
  from: Load & { data: Post | undefined };
  children: (post: Post, context: PostContext) => ReactNode;
}

type AuthoredProps = PropsWithChildren<{ users: Record<string, UserDocument>; authorId?: string }>;
const Authored = userReconectionLoader<AuthoredProps>(({ authorId }) => authorId)(({ children }) => children);

/** One post, once its author is there too. It is gone when somebody has deleted it, or the user blocked it. */
export const PostPage = <Post extends { createdBy?: string }>(props: PostPageProps<Post>) => {
  const { postId, from, children, ...chrome } = props;
  const users = useRawCollection('users');
  const isBlocked = useBlockedContent(postId);
  const deletion = useDeletion(chrome.componentId);
  const notFound = <Pv404NotFound setButtons={chrome.setButtons} />;

  if (isBlocked) return notFound;
  if (!from.data && deletion.isDeleting) return <PvSpinner visible />;
  return (
    <Loaded from={from} empty={notFound}>
      {(post) => (
        <Authored users={users} authorId={post.createdBy}>
          {children(post, { ...chrome, ...deletion, author: users[post.createdBy ?? ''] })}
          <PvSpinner visible={deletion.isDeleting} />
        </Authored>
      )}
    </Loaded>
  );
};
