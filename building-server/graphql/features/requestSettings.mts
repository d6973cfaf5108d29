/*
 * Reads and changes what a building's request center is set up with: categories, priorities,
 * statuses, managers, routing and form. Categories and settings belong to one building, so their
 * changes are tied to the building whose right was checked. Priorities are shared and have a check
 * of their own. The three changes of settings are made by one helper, change, and differ only in
 * the fields that they pick from the request.
 */
import { newId } from '../../building/ids.mts';
import {
  type RequestCategory,
  type RequestPriority,
  type RequestSettings,
  requestCategories,
  requestPriorities,
  requestSettings,
  requestStatuses,
} from '../../building/requests/requestSettings.mts';
import { checkRight, hasRight } from '../../building/rights.mts';
import { type Caller, findIn, refusal } from '../caller.mts';
import { answer, answerWith, type Feature } from '../feature.mts';
import { findCategory } from '../tickets.mts';

const manage = 'requestCenter.manageTickets';

/**
 * The list serves only to pick the ids; findCategory then gives each category in the same form as
 * the handlers that create and update one.
 */
const categoriesIn = ({ building }: Caller, condoId: string) =>
  building
    .list(requestCategories)
    .filter((category) => category.condoId === condoId)
    .map(({ _id }) => findCategory(building, _id));

/**
 * The settings carry their categories as bare ids, looked up anew at each call rather than stored
 * with them.
 */
const describe = (caller: Caller, settings: RequestSettings) => ({
  ...settings,
  categories: categoriesIn(caller, settings.condoId).map((category) => ({ categoryId: category?._id })),
});

/**
 * What a request leaves out isn't always kept: without routing or managersIds, the handlers below
 * store an empty list.
 */
interface Changes extends Partial<Pick<RequestSettings, 'form' | 'routing'>> {
  settingsId: string;
  managersIds?: string[];
}

/**
 * Makes a handler from a function that says which fields of the settings a request replaces. The
 * request names the settings and not the building, so the settings are read first and the right is
 * checked for the building they belong to.
 */
const change = (read: (given: Changes) => Partial<RequestSettings>) =>
  answer((given: Changes, caller) => {
    const settings = caller.building.get(requestSettings, given.settingsId);
    checkRight(caller, settings?.condoId, manage);
    if (!settings) throw refusal('NOT_FOUND', 'No such settings');
    // Fields that read doesn't return keep their stored values.
    return describe(caller, caller.building.put(requestSettings, { ...settings, ...read(given) }));
  });

const findOwnCategory = (caller: Caller, condoId: string, id: string) =>
  findIn(caller, requestCategories, condoId, id, 'category');

interface CategoryChange {
  condoId: string;
  categoryData: Partial<RequestCategory>;
}

const feature: Feature = {
  getRequestCenterCategories: answerWith('requestCenter.see', ({ condoId }: { condoId: string }, caller) =>
    categoriesIn(caller, condoId),
  ),
  getRequestCenterPriorities: answerWith('requestCenter.see', (_: { condoId: string }, { building }) =>
    building.list(requestPriorities).map((priority) => ({ ...priority, order: priority.value })),
  ),
  getRequestCenterStatuses: answerWith('requestCenter.see', () => requestStatuses),
  getRequestCenterSettings: answerWith('requestCenter.see', ({ condoId }: { condoId: string }, caller) => {
    const settings = caller.building.find(requestSettings, (one) => one.condoId === condoId);
    // A building without settings gets undefined instead of an error.
    return settings && describe(caller, settings);
  }),
  getRequestCenterDeleteAttachmentsDelay: answerWith(
    'requestCenter.see',
    ({ condoId }: { condoId: string }, { building }) =>
      building.find(requestSettings, (one) => one.condoId === condoId)?.deleteAttachmentsDelay,
  ),

  createRequestCenterCategory: answerWith(manage, ({ condoId, categoryData }: CategoryChange, { building }) => {
    // The order matters: empty labels yield to those given, while the new id and the checked
    // building come last and win over whatever categoryData says.
    const { _id } = building.put(requestCategories, { labels: {}, ...categoryData, _id: newId(), condoId });
    return findCategory(building, _id);
  }),
  updateRequestCenterCategory: answerWith(manage, ({ condoId, categoryData }: CategoryChange, caller) => {
    const { _id } = findOwnCategory(caller, condoId, categoryData._id ?? '');
    // With condoId last, an update can't move the category to another building.
    caller.building.update(requestCategories, _id, { ...categoryData, condoId });
    return findCategory(caller.building, _id);
  }),
  deleteRequestCenterCategory: answerWith(manage, ({ condoId, id }: { condoId: string; id: string }, caller) => {
    // The id is looked up within the building first, because remove itself goes by id alone.
    caller.building.remove(requestCategories, findOwnCategory(caller, condoId, id)._id);
    return true;
  }),
  updateRequestCenterPriority: answer(({ priorityData }: { priorityData: Partial<RequestPriority> }, caller) => {
    // All buildings have the same ones.
    const managesSomewhere = caller.user.condos.some((condoId) => hasRight(caller, condoId, manage));
    if (!managesSomewhere) throw refusal('FORBIDDEN', 'Only managers change the priorities');
    // The id only selects the priority and is kept out of the changes.
    const { _id = '', ...changes } = priorityData;
    return caller.building.update(requestPriorities, _id, changes);
  }),
  updateRequestCenterRouting: change(({ routing = [] }) => ({ routing })),
  updateRequestCenterDefaultManagers: change(({ managersIds = [] }) => ({ defaultManagersIds: managersIds })),
  updateRequestCenterForm: change(({ form }) => ({ form })),
};
export default feature;
