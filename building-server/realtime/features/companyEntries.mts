/*
 * Serves the company directory of the caller's buildings as a searchable feed, a lookup by id and
 * an edit. `canSee` opens a building's entries to the feed and the lookup, while `canEdit` guards
 * the edit and also decides who gets inactive entries. Both rest on the building an entry belongs
 * to, so an entry is fetched before its rights are checked. The edit's input passes `isEdit` first
 * and then overwrites the stored fields.
 */
import { type CompanyEntry, companyEntries, companyEntriesIn } from '../../building/companyEntries.mts';
import { toPlain } from '../../building/people.mts';
import { hasRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { condosOf, listOf, pagedPublications } from '../pagedLists.mts';
import { ServerError } from '../serverError.mts';
import { flag, list, optional, record, text } from '../shapes.mts';

const canSee = (caller: Caller, condoId: string) =>
  hasRight(caller, condoId, caller.user.role === 'manager' ? 'companiesDirectory.see' : 'trombi.seeCompany');

/** Managers edit all, others their own company. */
const canEdit = (caller: Caller, { condoId, companyId }: CompanyEntry) =>
  caller.user.role === 'manager'
    ? hasRight(caller, condoId, 'companiesDirectory.edit')
    : caller.user.companyByCondo?.[condoId] === companyId && hasRight(caller, condoId, 'trombi.editCompany');

const isRange = record({ startHour: text, endHour: text });
const isDay = record({ opened: flag, hours: list(isRange) });
const isEdit = record({
  directoryId: text,
  status: flag,
  address: record({ address: text, zipCode: text, city: text }),
  sameSlot: flag,
  globalHours: optional(list(isRange)),
  sector: text,
  email: text,
  phoneCode: text,
  phone: text,
  openingHours: record({
    monday: isDay,
    tuesday: isDay,
    wednesday: isDay,
    thursday: isDay,
    friday: isDay,
    saturday: isDay,
    sunday: isDay,
  }),
});

const feature: Feature = {
  publications: pagedPublications({
    'companiesDirectory-feed': {
      list(caller, value, { filter, searchText }) {
        // Name, sector and search text all go through `toPlain`, so they are compared in one form.
        // Without a text to search for, the empty string is contained in every entry and nothing
        // is filtered out.
        const search = typeof searchText === 'string' ? toPlain(searchText) : '';
        // Buildings are narrowed by right before their entries are read. The later filters then
        // keep one status at a time: a caller asking for 'inactive' gets only the entries that
        // `canEdit` allows, which may be an empty list.
        const entries = condosOf(caller, value)
          .filter((condoId) => canSee(caller, condoId))
          .flatMap((condoId) => companyEntriesIn(caller.building, condoId))
          // Who may change nothing sees the active ones, whatever they ask for.
          .filter((entry) => entry.status === (filter === 'inactive' ? 'inactive' : 'active'))
          .filter((entry) => entry.status === 'active' || canEdit(caller, entry))
          .filter(({ name, sector }) => toPlain(`${name} ${sector}`).includes(search))
          .sort((one, other) => one.name.localeCompare(other.name));
        return listOf(entries, (shown) => ({ companiesDirectory: shown }));
      },
    },
  }),
  methods: {
    'companiesDirectory.edit': method([isEdit], (caller, { directoryId, status, address, globalHours, ...changes }) => {
      const entry = caller.building.get(companyEntries, directoryId);
      // An unknown id and an entry of somebody else give the same 403, so the answer doesn't tell
      // which of the two it was.
      if (!entry || !canEdit(caller, entry)) throw new ServerError(403, 'Not allowed');
      // Picked by name, because a client may send back the whole entry, `_id` and `condoId`
      // included, and only these fields may reach the update.
      const { sameSlot, sector, email, phoneCode, phone, openingHours } = changes;
      // The new address is laid over the stored one, so any stored key beyond street, zip code and
      // city survives. The remaining fields are replaced outright.
      caller.building.update(companyEntries, directoryId, {
        status: status ? 'active' : 'inactive',
        address: { ...entry.address, ...address },
        globalHours,
        sameSlot,
        sector,
        email,
        phoneCode,
        phone,
        openingHours,
      });
    }),
    'companiesDirectory.getById': method([text], (caller, entryId) => {
      const entry = caller.building.get(companyEntries, entryId);
      // An inactive entry is reported as missing, with the same 404 as an unknown id, unless the
      // caller may edit it.
      const isShown = entry && canSee(caller, entry.condoId) && (entry.status === 'active' || canEdit(caller, entry));
      if (!isShown) throw new ServerError(404, 'No such company');
      return entry;
    }),
  },
};
export default feature;
