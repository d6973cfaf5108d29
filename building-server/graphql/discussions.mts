/*
 * Decides whether the caller may see what a comment or reaction belongs to, and whether it takes
 * comments. `findDiscussed` picks a finder by the name of the module and turns an empty result
 * into a refusal. Finders give undefined both for a post that does not exist and for one that is
 * hidden, so the caller gets the same answer to both. `checkCommentable` builds on it, so a hidden
 * post is refused as not found before its comments come into question.
 */
import { comments } from '../building/comments.mts';
import { ads, canSeeAd } from '../building/posts/classifieds.mts';
import { canSeeEvent, events } from '../building/posts/events.mts';
import { feedPosts } from '../building/posts/feedPosts.mts';
import { canSeePost, forumPosts } from '../building/posts/forum.mts';
import { tickets } from '../building/requests/tickets.mts';
import { type Caller, refusal } from './caller.mts';
import { canSee, canSeeSomewhere } from './feedPosts.mts';
import { canSee as canSeeTicket, takesAnswers } from './tickets.mts';

interface Found {
  takesComments: boolean;
}
type Find = (caller: Caller, postId: string, condoId?: string | null) => Found | undefined;

/** Finds a post for whoever may see it, by the module that comments and reactions name. Others' posts are open to all. */
const finders: Partial<Record<string, Find>> = {
  ads(caller, adId) {
    const ad = caller.building.get(ads, adId);
    return ad && canSeeAd(caller, ad) ? { takesComments: true } : undefined;
  },
  events(caller, eventId) {
    const event = caller.building.get(events, eventId);
    return event && canSeeEvent(caller, event) ? { takesComments: event.allowComment } : undefined;
  },
  forum(caller, postId) {
    const post = caller.building.get(forumPosts, postId);
    return post && canSeePost(caller, post) ? { takesComments: true } : undefined;
  },
  // Such a post can stand in several buildings.
  kesu(caller, postId, condoId) {
    const post = caller.building.get(feedPosts, postId);
    // With a building named, the post must be visible in that one; without, being visible in any
    // one of its buildings is enough.
    const isSeen = post && (condoId ? canSee(caller, post, condoId) : canSeeSomewhere(caller, post));
    return isSeen ? { takesComments: post.isCommentable } : undefined;
  },
  requestCenter(caller, ticketId) {
    const ticket = caller.building.get(tickets, ticketId);
    return ticket && canSeeTicket(caller, ticket) ? { takesComments: takesAnswers(caller, ticket) } : undefined;
  },
  kesuComments(caller, commentId) {
    // A comment is as visible as the post it stands under, so the search goes on with the
    // comment's own module, post and building; the building that was passed in is not used. Here a
    // module without a finder ends in a refusal, whereas `findDiscussed` lets such a module pass
    // when it is named directly.
    const comment = caller.building.get(comments, commentId);
    return comment && finders[comment.module]?.(caller, comment.postId, comment.condoId);
  },
};

/** Refuses what the caller may not see. */
export const findDiscussed = (caller: Caller, module: string, postId: string, condoId?: string | null): Found => {
  const find = finders[module];
  const found = find ? find(caller, postId, condoId) : { takesComments: true };
  if (!found) throw refusal('NOT_FOUND', 'No such post');
  return found;
};

/** Refuses a comment where none is taken. */
export const checkCommentable = (caller: Caller, module: string, postId: string, condoId?: string | null) => {
  const { takesComments } = findDiscussed(caller, module, postId, condoId);
  if (!takesComments) throw refusal('FORBIDDEN', 'This post takes no comments');
};
