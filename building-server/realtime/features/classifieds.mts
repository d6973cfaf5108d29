/*
 * Lets residents publish, browse, edit and delete classified ads, and feeds the same ads to the
 * activity list. Every way of reading goes through `canSeeAd`, and results are shaped by one
 * `describe`, which sends the ads together with their authors. The methods that act on an existing
 * ad start from `find`, then check authorship or rights before they change anything. Creating an
 * ad also notifies people in the condo and adds a history entry.
 */
import { newestFirst } from '../../building/days.mts';
import { addHistory } from '../../building/history.mts';
import { newId } from '../../building/ids.mts';
import { notify } from '../../building/notifications.mts';
import { peopleIn, toPlain } from '../../building/people.mts';
import { type Ad, ads, canSeeAd } from '../../building/posts/classifieds.mts';
import { checkRight } from '../../building/rights.mts';
import { addView } from '../../building/views.mts';
import { describeFiles } from '../../graphql/describe.mts';
import { joinActivity } from '../activity.mts';
import { describePeople } from '../describePerson.mts';
import { describeAd } from '../describePosts.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { anything, list, optional, record, type Shape, text } from '../shapes.mts';

const isAd = record({
  title: text,
  price: optional(text),
  description: text,
  condoId: optional(text),
  files: optional(list(anything)),
});
/**
 * Derived from the shape, so the type of an ad's input follows any change to its runtime check.
 */
type GivenAd = typeof isAd extends Shape<infer Given> ? Given : never;

const describe = (caller: Caller, found: Ad[]) => ({
  ClassifiedsAds: found.map((ad) => describeAd(caller, ad)),
  users: describePeople(
    caller,
    found.map(({ createdBy }) => createdBy),
  ),
});

// Runs when the module is loaded, so importing it is what adds ads to the activity list.
joinActivity({
  module: 'ads',
  find: (caller, condoIds) =>
    caller.building.list(ads).filter((ad) => condoIds.includes(ad.condoId) && canSeeAd(caller, ad)),
  describe,
});

/**
 * `isListed` can only narrow a feed, since the visibility check applies whatever it returns. The
 * two feeds below differ in this test alone.
 */
const listAds = (isListed: (caller: Caller, ad: Ad) => boolean) => ({
  list(caller: Caller, value: string, { searchText }: Record<string, unknown>) {
    const condoIds = condosOf(caller, value);
    // The search text arrives untyped. The fallback keeps a missing one from becoming the word
    // "undefined", and both sides pass through `toPlain` so that they are compared in the same
    // form.
    const search = toPlain(`${searchText ?? ''}`);
    const found = caller.building
      .list(ads)
      .filter((ad) => condoIds.includes(ad.condoId) && isListed(caller, ad) && canSeeAd(caller, ad))
      .filter(({ title, description }) => toPlain(`${title} ${description}`).includes(search))
      .sort(newestFirst);
    // Describing is left to a callback that receives the ads to be shown, so the list itself holds
    // plain rows.
    return listOf(
      found,
      (shown) => describe(caller, shown),
      ({ createdAt }) => ({ date: createdAt }),
    );
  },
});

/**
 * A hidden ad and a missing one give the same error, so the caller cannot tell that a hidden ad
 * exists.
 */
const find = (caller: Caller, id: string) => {
  const ad = caller.building.get(ads, id);
  if (!ad || !canSeeAd(caller, ad)) throw new ServerError(404, 'Ad not found');
  return ad;
};

/**
 * Leaves out `condoId` from what was given. Editing spreads this result into the update, so
 * including it would let an edit move the ad to another condo.
 */
const read = ({ building }: Caller, { title, price, description, files }: GivenAd) => ({
  title,
  price: price ?? '',
  description,
  attachments: describeFiles(building, 'ads', files),
});

const feature: Feature = {
  publications: {
    ...pagedPublications({
      'ads-feed': listAds(() => true),
      'myads-feed': listAds(({ user }, { createdBy }) => createdBy === user._id),
    }),
    'ads-detail': publication([text], (caller, id) => {
      // Unlike `find`, this answers with empty lists when the ad is gone or hidden, so the
      // subscription does not fail.
      const ad = caller.building.get(ads, id);
      return describe(caller, ad && canSeeAd(caller, ad) ? [ad] : []);
    }),
  },
  methods: {
    'module-classifieds-create-ad': method([isAd], (caller, given) => {
      const { building, user } = caller;
      const condoId = given.condoId ?? '';
      checkRight(caller, condoId, 'ads.write');
      // One moment serves both dates, so a new ad has equal `createdAt` and `updatedAt`.
      const now = new Date();
      const authorship = { _id: newId(), createdBy: user._id, createdAt: now, updatedAt: now };
      // The id, author and dates are spread after the given fields, so input could not override
      // them.
      const { _id: postId, title } = building.put(ads, { ...read(caller, given), ...authorship, condoId });
      const readers = peopleIn(building, condoId).map(({ _id }) => _id);
      notify(caller, readers, { type: 'ads', postId, condoId }, title);
      addHistory(caller, { condoId, module: 'ads', modulePostId: postId, action: 'newAd', detail: title });
      return postId;
    }),
    /** An ad stays in its building, whichever one its author looks at. */
    'module-classifieds-ad-edit': method([text, isAd], (caller, id, given) => {
      const ad = find(caller, id);
      // Being the author is not enough: the right to write is checked next, so an author who has
      // lost it can no longer edit.
      if (ad.createdBy !== caller.user._id) throw new ServerError(403, 'Only its author edits an ad');
      checkRight(caller, ad.condoId, 'ads.write');
      const now = new Date();
      // `editedAt` is set here and not on creation, which is how an edited ad differs from a new
      // one.
      caller.building.update(ads, id, { ...read(caller, given), updatedAt: now, editedAt: now });
    }),
    'module-classifieds-ad-delete': method([text], (caller, id) => {
      const { condoId, createdBy } = find(caller, id);
      // Authors may delete their own ads without any right, while others need `ads.delete` in the
      // ad's condo.
      if (createdBy !== caller.user._id) checkRight(caller, condoId, 'ads.delete');
      caller.building.remove(ads, id);
    }),
    'module-classifieds-view-ad': method([text], (caller, id) => {
      // Going through `find` first means a view is recorded only for an ad the caller may see.
      addView(caller.building, find(caller, id)._id, caller.user._id);
    }),
  },
};
export default feature;
