/*
 * Turns stored news, events, forum posts and ads into the records that devices receive. News and
 * events share one base that adds the building, the location and the counts of comments and views.
 * The event variants then lay times and answers over that base, each in the shape that one view
 * expects. Results are built by spreading into new objects, so the stored post keeps its own
 * fields.
 */
import { type ActualityPost, homeOf } from '../building/posts/actuality.mts';
import type { Ad } from '../building/posts/classifieds.mts';
import type { BuildingEvent } from '../building/posts/eventSeries.mts';
import { isUnread } from '../building/posts/events.mts';
import type { ForumPost } from '../building/posts/forum.mts';
import type { Information } from '../building/posts/informations.mts';
import { countComments, describeViews } from '../graphql/describe.mts';
import { describePost } from '../graphql/forumPosts.mts';
import type { Caller } from './feature.mts';

/** `condoId` is a building in which the device's user reads the post. */
const describeActuality = <Post extends ActualityPost>(
  caller: Caller,
  post: Post,
  module: string,
  condoId = homeOf(caller, post),
) => ({
  ...post,
  condoId,
  location: post.locate,
  commentCount: countComments(caller.building, module, post._id),
  viewsCount: describeViews(caller.building, post._id).uniqueViews,
});

export const describeInformation = (caller: Caller, post: Information) => ({
  ...describeActuality(caller, post, 'informations'),
  type: 'information',
});

const describeEvent = (caller: Caller, event: BuildingEvent, condoId?: string) => {
  // Days, hours, series and answers are taken out, so that they reach a device only in the form
  // that a variant adds back.
  const { answers, series, startDay, startHour, endDay, endHour, ...post } = event;
  // An undefined `condoId` makes the default of `describeActuality` apply, which is the home
  // building of the post.
  return describeActuality(caller, post, 'events', condoId);
};

const readDay = (day: string) => {
  // Days are written year first: '2024-03-05' gives { year: 2024, month: 3, day: 5 }, with the
  // month counted from 1. A part that is left out becomes 0.
  const [year = 0, month = 0, date = 0] = day.split('-').map(Number);
  return { year, month, day: date };
};

export const describeTimes = (caller: Caller, event: BuildingEvent) => {
  const { series, startDay, startHour, endDay, endHour } = event;
  // A start hour of '-1' marks an event that lasts all day. The flag goes with the end as well,
  // and the hour itself is still sent as '-1'.
  const allday = startHour === '-1';
  return {
    start: { ...readDay(startDay), hour: startHour, allday },
    end: endDay ? { ...readDay(endDay), hour: endHour, allday } : null,
    isRecurring: series !== undefined,
    recurringFrequency: series?.frequency,
    recurringEnd: series && readDay(series.until),
    unread: isUnread(caller, event),
  };
};

/** As the calendar of a building lists it. */
export const describeListedEvent = (caller: Caller, event: BuildingEvent, condoId: string | undefined) => ({
  ...describeEvent(caller, event, condoId),
  ...describeTimes(caller, event),
  participantResponse: event.answers,
});

/** As its own screen shows it. */
export const describeOpenedEvent = (caller: Caller, event: BuildingEvent) => ({
  ...describeEvent(caller, event),
  ...describeTimes(caller, event),
  peopleGoing: event.answers.going,
  peopleMaybeGoing: event.answers.maybe,
  peopleNotGoing: event.answers.not,
  peopleGoingCount: event.answers.going.length,
});

/**
 * Turns '2024-03-05' into '05/03/2024'. An event without an end day gets an empty text instead of
 * an error, thanks to the default.
 */
const writeDay = (day = '') => day.split('-').reverse().join('/');

/** In the form in which the application sends it. */
export const writeTimes = ({ startDay, startHour, endDay, endHour }: BuildingEvent) => ({
  startDate: writeDay(startDay),
  startHour,
  endDate: writeDay(endDay),
  endHour,
});

/** As it stands between news. */
export const describePostedEvent = (caller: Caller, event: BuildingEvent) => ({
  ...describeEvent(caller, event),
  ...writeTimes(event),
  type: 'event',
  recurrenceId: event.series?.id,
  participantResponse: event.answers,
});

/** As cards show it, and with all that can change about it. */
export const describeForumPost = (caller: Caller, post: ForumPost) => {
  // The counts below are lifted out of this description rather than counted again, so both places
  // in the record agree.
  const described = describePost(caller, post);
  return {
    ...described,
    createdBy: post.authorId,
    subject: post.message,
    createdAt: post.createdAt,
    editedAt: post.editedAt,
    endDate: post.poll?.endDate,
    commentCount: described.comments.count,
    viewsCount: described.follow.viewsCount,
  };
};

export const describeAd = ({ building }: Caller, ad: Ad) => ({
  ...ad,
  commentCount: countComments(building, 'ads', ad._id),
  viewsCount: describeViews(building, ad._id).uniqueViews,
});
