import { StatsService } from '~/core/reports';
import { Meteor } from './meteor';
import { sendDeletion } from './sendOnce';

/** News posts and events are one family: the form of either gives the post. Completes with the new post's id. */
export const createActuPost = (post: object) => Meteor.call<string>('module-actu-create-post', post);

/**
 * For an event of a series: whether the change holds for others too, and whether it begins with this one. Completes with
 * the id of the post to show next, or with nothing.
 */
export const editActuPost = (postId: string, post: object, ...scope: [wholeSeries?: boolean, fromThisOne?: boolean]) =>
  Meteor.call<string | null>('module-actu-edit-post', postId, post, ...scope);

export const readNews = (postId: string) =>
  Meteor.readPublication('information-detail', [postId], () => Meteor.rawCollection('ActuPosts')[postId]);

export const readEvent = (postId: string) =>
  Meteor.readPublication('event-detail', [postId], () => Meteor.rawCollection('events-detail')[postId]);

/** For an event of a series: whether others go with it, and whether the whole series does or only those that follow. */
export const deleteActuPost = (postId: string, ...scope: [withOthers?: boolean, wholeSeries?: boolean]) =>
  sendDeletion(
    () => Meteor.call('module-actu-post-delete', postId, ...scope),
    async () => (await readNews(postId)) ?? readEvent(postId),
  );

/** Pins a post at the top of its feed, or takes it down. */
export const setPostPinned = (condoId: string | null | undefined, module: string, postId: string, isPinned: boolean) =>
  Meteor.call(isPinned ? 'pin-post' : 'unpin-post', condoId, module, postId);

export const markInfoAsRead = (postId: string) => Meteor.call('module-actu-view-by-id', null, postId);

/** Marks a post as read, and counts it for occupants. Nobody waits for it: what fails is marked the next time. */
export const reportReading = (kpi: string, { _id: objectId, title: objectLabel }: { _id: string; title?: string }) =>
  void markInfoAsRead(objectId)
    .then(() => {
      if (Meteor.user.role !== 'manager') void StatsService.addRecord(kpi, { tags: { objectId, objectLabel } });
    })
    .catch(() => undefined);
