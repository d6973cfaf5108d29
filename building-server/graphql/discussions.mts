import { comments } from '../building/comments.mts';
import { feedPosts } from '../building/feedPosts.mts';
import { canSeePost, forumPosts } from '../building/forum.mts';
import { type Caller, refusal } from './caller.mts';
import { canSeeSomewhere } from './feedPosts.mts';

interface Found {
  takesComments: boolean;
}
type Find = (caller: Caller, postId: string) => Found | undefined;

/** Finds a post for whoever may see it, by the module that comments and reactions name. Others' posts are open to all. */
const finders: Partial<Record<string, Find>> = {
  forum(caller, postId) {
    const post = caller.building.get(forumPosts, postId);
    return post && canSeePost(caller, post) ? { takesComments: true } : undefined;
  },
  kesu(caller, postId) {
    const post = caller.building.get(feedPosts, postId);
    return post && canSeeSomewhere(caller, post) ? { takesComments: post.isCommentable } : undefined;
  },
  kesuComments(caller, commentId) {
    const comment = caller.building.get(comments, commentId);
    return comment && finders[comment.module]?.(caller, comment.postId);
  },
};

/** Refuses what the caller may not see. */
export const findDiscussed = (caller: Caller, module: string, postId: string): Found => {
  const find = finders[module];
  const found = find ? find(caller, postId) : { takesComments: true };
  if (!found) throw refusal('NOT_FOUND', 'No such post');
  return found;
};

/** Refuses a comment where none is taken. */
export const checkCommentable = (caller: Caller, module: string, postId: string) => {
  if (!findDiscussed(caller, module, postId).takesComments) throw refusal('FORBIDDEN', 'This post takes no comments');
};
