/*
 * Offers the methods to create, edit, delete, view and pin news and events, which live in two
 * tables but share their ids' path through this code. `find` looks an id up in both and checks
 * that the caller may see it; `findToChange` adds the check for authors and rights. Forms are
 * turned into fields by `readPost` or `readEvent` before anything is stored. Only creating a post
 * announces it to its readers.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { addHistory } from '../../building/history.mts';
import { newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { homeOf, readersByCondo } from '../../building/posts/actuality.mts';
import { type BuildingEvent, planEvents } from '../../building/posts/eventSeries.mts';
import { canSeeEvent, editEvents, events, removeEvents, viewedIdOf } from '../../building/posts/events.mts';
import { canSeeInformation, type Information, informations } from '../../building/posts/informations.mts';
import { checkRight } from '../../building/rights.mts';
import { addView } from '../../building/views.mts';
import { type GivenPost, isEventPost, isPost, readEvent, readPost } from '../actualityForms.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, flag, optional, text } from '../shapes.mts';

/** Only an event has days. */
const isEvent = (post: Information | BuildingEvent): post is BuildingEvent => 'startDay' in post;

/**
 * A post that the caller may not see gives the same 404 as one that does not exist, so the answer
 * does not reveal it.
 */
const find = (caller: Caller, id: string) => {
  const { building } = caller;
  const [information, event] = [building.get(informations, id), building.get(events, id)];
  const post =
    (information && canSeeInformation(caller, information) && information) ||
    (event && canSeeEvent(caller, event) && event);
  if (!post) throw new ServerError(404, 'Post not found');
  return post;
};

/** Authors change their own posts; others need the right. */
const findToChange = (caller: Caller, id: string, right: Right) => {
  // Whoever cannot see the post gets the 404 first. The right is then checked in the post's home
  // building, not in one that the device names.
  const post = find(caller, id);
  if (post.createdBy !== caller.user._id) checkRight(caller, homeOf(caller, post), right);
  return post;
};

/** Tells those who may read a new post, and the managers' overview of each building. */
const announce = (caller: Caller, post: Information | BuildingEvent) => {
  const { _id: postId, title: detail } = post;
  // Readers come grouped by building, so a post read in two buildings causes two notifications and
  // two history entries, each with its own `condoId`.
  const readers = isEvent(post)
    ? readersByCondo(caller.building, post, canSeeEvent)
    : readersByCondo(caller.building, post, canSeeInformation);
  for (const { condoId, userIds } of readers) {
    notify(caller, userIds, { type: isEvent(post) ? 'event-update' : 'actuality', postId, condoId }, detail);
    addHistory(caller, {
      condoId,
      modulePostId: postId,
      detail,
      ...(isEvent(post) ? { module: 'event', action: 'newEvent' } : { module: 'info', action: 'newInformation' }),
    });
  }
};

const create = (caller: Caller, given: GivenPost) => {
  const { building, user } = caller;
  const now = new Date();
  const authorship = { _id: newId(), createdBy: user._id, createdAt: now, updatedAt: now };
  // `authorship` is spread last, so nothing in the form can replace the id, the author or the
  // dates.
  if (!('startDate' in given)) return building.put(informations, { ...readPost(caller, given), ...authorship });
  // A form with a start date has to be a complete event; it is refused before anything is stored.
  if (!isEventPost(given)) throw new ServerError(400, 'Match failed');
  // A repeated event is planned as several, and each is stored. The first stands for them all: it
  // alone is announced, and its id goes back to the device.
  const planned = planEvents(readEvent(caller, given), authorship);
  for (const event of planned) building.put(events, event);
  return planned[0] as BuildingEvent;
};

/**
 * Makes the method for pinning or for unpinning. The building and module that the device sends are
 * ignored, since the building follows from the post.
 */
const setPinned = (pinned: boolean) =>
  method([optional(text), text, text], (caller, _condoId, _module, id) => {
    const post = find(caller, id);
    checkRight(caller, homeOf(caller, post), 'actuality.write');
    if (caller.user.role !== 'manager') throw new ServerError(403, 'Only managers pin a post');
    if (isEvent(post)) caller.building.update(events, id, { pinned });
    else caller.building.update(informations, id, { pinned });
  });

/** News and events are one family: what is sent has days when it is an event. */
const feature: Feature = {
  methods: {
    'module-actu-create-post': method([isPost], (caller, given) => {
      const post = create(caller, given);
      announce(caller, post);
      return post._id;
    }),
    'module-actu-edit-post': method(
      [text, isPost, optional(flag), optional(flag)],
      (caller, id, given, isForOthers, isFromThisOne) => {
        const { building } = caller;
        const post = findToChange(caller, id, 'actuality.edit');
        if (!isEvent(post)) {
          const now = new Date();
          // The present post goes along with the form, and both dates take the same moment. The
          // id, the author and the date of creation are not touched here.
          building.update(informations, id, { ...readPost(caller, given, post), updatedAt: now, editedAt: now });
          return id;
        }
        // An event stays an event: a form without valid times is refused rather than turning it
        // into news.
        if (!isEventPost(given)) throw new ServerError(400, 'Match failed');
        // The scope counts only when others are to change too. With `isForOthers` alone it is
        // 'all', with both flags 'following', and without `isForOthers` it is 'one', whatever the
        // other flag says.
        const scope = isFromThisOne ? 'following' : 'all';
        editEvents(building, post, readEvent(caller, given, post), isForOthers ? scope : 'one');
        // After a change of several the device shows the event anew, from the calendar.
        return isForOthers ? id : null;
      },
    ),
    'module-actu-post-delete': method(
      [text, optional(flag), optional(flag)],
      (caller, id, isForFollowing, isForAll) => {
        const post = findToChange(caller, id, 'actuality.delete');
        // `isForAll` matters only together with `isForFollowing`: both give 'all',
        // `isForFollowing` alone gives 'following', and otherwise one event is removed.
        const scope = isForAll ? 'all' : 'following';
        if (isEvent(post)) removeEvents(caller.building, post, isForFollowing ? scope : 'one');
        else caller.building.remove(informations, id);
      },
    ),
    'module-actu-view-by-id': method([anything, text], (caller, _nobody, id) => {
      const post = find(caller, id);
      // A view of an event also counts for the id from `viewedIdOf`. The set below keeps it from
      // being added twice when both ids are the same.
      const viewed = isEvent(post) ? [id, viewedIdOf(post)] : [id];
      for (const targetId of new Set(viewed)) addView(caller.building, targetId, caller.user._id);
    }),
    'pin-post': setPinned(true),
    'unpin-post': setPinned(false),
  },
};
export default feature;
