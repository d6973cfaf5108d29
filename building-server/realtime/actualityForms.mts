/*
 * Checks news and events as they are sent and turns them into what the building stores. The shapes
 * guard the form of the input, and their types are derived from them, so that check and type
 * cannot drift apart. An event passes through the reading of a post first, which settles
 * buildings, rights, attachments and pin, and then adds its own days, rhythm and guests. When a
 * post is edited its earlier state is handed in, and decides what stays.
 */
import type { ActualityPost } from '../building/posts/actuality.mts';
import { type BuildingEvent, type EventForm, frequencies } from '../building/posts/eventSeries.mts';
import { checkRight } from '../building/rights.mts';
import { describeFiles } from '../graphql/describe.mts';
import type { Caller } from './feature.mts';
import { ServerError } from './serverError.mts';
import { anything, flag, list, matching, number, oneOf, optional, record, type Shape, text } from './shapes.mts';

// News and events as the application sends them.

export const isPost = record({
  title: text,
  description: text,
  locate: optional(text),
  condoId: optional(text),
  condoIds: optional(list(text)),
  files: optional(list(anything)),
  pinned: optional(flag),
  visibleToUserGroups: optional(list(text)),
});
export type GivenPost = typeof isPost extends Shape<infer Post> ? Post : never;

/**
 * Either a time of two and two digits or the text -1 in its place.
 */
const isHour = matching(/^(\d\d:\d\d|-1)$/);

/**
 * Covers only what an event has beyond a post, so input must match both shapes before it is read
 * as an event. The end date may be an empty text, which later becomes no end day at all.
 */
export const isEventPost = record({
  startDate: matching(/^\d\d\/\d\d\/\d{4}$/),
  startHour: isHour,
  endDate: matching(/^(\d\d\/\d\d\/\d{4})?$/),
  endHour: isHour,
  isRecurring: optional(flag),
  recurringFrequency: optional(oneOf(frequencies)),
  recurringEnd: optional(record({ day: number, month: number, year: number })),
  allowComment: optional(flag),
  allowAction: optional(flag),
  isLimited: optional(flag),
  participantLimit: optional(number),
  visibility: optional(text),
  participants: optional(list(text)),
  visibleTo: optional(list(anything)),
  reminder: anything,
});
type GivenEvent = typeof isEventPost extends Shape<infer Post> ? Post : never;

/** Where the post is published. Without a list it is the one building that it names. */
const readCondos = (caller: Caller, { condoId, condoIds }: GivenPost, before?: ActualityPost) => {
  const chosen = condoIds?.length ? condoIds : [condoId].filter((id) => typeof id === 'string');
  // Neither a filled list nor a single building leaves nowhere to publish, and the rest relies on
  // there being at least one.
  const [first] = chosen;
  if (!first) throw new ServerError(400, 'No building');
  // On an edit the right is asked only for buildings that are new to the post: one in A and B that
  // is sent with A, B and C is checked for C. A new post is checked for each.
  for (const id of chosen) if (!before?.condoIds.includes(id)) checkRight(caller, id, 'actuality.write');
  // The main building stays what it was as long as it is still chosen; next comes the one named in
  // the input, then the first of the list. A post of Lyon that is now sent with London alone moves
  // to London.
  return { condoId: [before?.condoId, condoId].find((id) => id && chosen.includes(id)) ?? first, condoIds: chosen };
};

/**
 * Fields that are left out do not all behave alike in an edit: without files the earlier
 * attachments stay, but without groups the post has none.
 */
export const readPost = (caller: Caller, given: GivenPost, before?: ActualityPost) => ({
  ...readCondos(caller, given, before),
  title: given.title,
  locate: given.locate ?? '',
  description: given.description,
  attachments: given.files ? describeFiles(caller.building, 'info', given.files) : (before?.attachments ?? []),
  // Only managers pin; what others edit stays where it is.
  pinned: (caller.user.role === 'manager' ? given.pinned : undefined) ?? before?.pinned ?? false,
  visibleToUserGroups: given.visibleToUserGroups ?? [],
});

/**
 * From 30/01/2031 to 2031-01-30, the notation in which days are stored.
 */
const readDay = (day: string) => day.split('/').reverse().join('-');
/**
 * The padding matters because the parts come as numbers: 2031, 1 and 5 give 2031-01-05.
 */
const writeDay = ({ year, month, day }: { year: number; month: number; day: number }) =>
  [year, month, day].map((part) => `${part}`.padStart(2, '0')).join('-');

export const readEvent = (caller: Caller, given: GivenPost & GivenEvent, before?: BuildingEvent): EventForm => {
  const { isRecurring, recurringFrequency, recurringEnd } = given;
  // When somebody else edits the event, its first author stays among the participants, not the
  // editor.
  const author = before?.createdBy ?? caller.user._id;
  // A rhythm needs the flag, the frequency and the end together; if one is missing the event is
  // stored as a single one. The set keeps the author from being listed twice when the input names
  // them as well.
  return {
    ...readPost(caller, given, before),
    startDay: readDay(given.startDate),
    startHour: given.startHour,
    endDay: given.endDate ? readDay(given.endDate) : undefined,
    endHour: given.endHour,
    rhythm:
      isRecurring && recurringFrequency && recurringEnd
        ? { frequency: recurringFrequency, until: writeDay(recurringEnd) }
        : undefined,
    allowComment: given.allowComment ?? false,
    allowAction: given.allowAction ?? false,
    isLimited: given.isLimited ?? false,
    participantLimit: given.participantLimit ?? undefined,
    visibility: given.visibility ?? 'public',
    participants: [...new Set([author, ...(given.participants ?? [])])],
    visibleTo: given.visibleTo,
    reminder: given.reminder,
  };
};
