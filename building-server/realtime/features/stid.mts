/*
 * Hands out the access cards of a building: people get their own, managers those of everybody. A
 * manager's app goes down step by step, from site to configuration to cards, passing on the ids
 * from the step before.
 */
import { stidCards } from '../../building/doors/stidCards.mts';
import { idOf } from '../../building/ids.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { list, text } from '../shapes.mts';

/**
 * Asks for the right in this building and for the manager's role, since the right alone also
 * belongs to people who see just their own cards.
 */
const checkManager = (caller: Caller, condoId: string) => {
  checkRight(caller, condoId, 'stid.see');
  if (caller.user.role !== 'manager') throw new ServerError(403, 'Only managers see the cards of others');
};

/**
 * Both ids are worked out from the building's id, so nothing is stored and later calls can compare
 * what the app sends back.
 */
const siteOf = (condoId: string) => idOf(`card site of ${condoId}`);
const configurationOf = (condoId: string) => idOf(`card configuration of ${condoId}`);

/** The cards that the makers' servers hold ready: a site and a configuration for each building. */
const feature: Feature = {
  methods: {
    'stid.getUUIDs': method([text], (caller, condoId) => {
      checkRight(caller, condoId, 'stid.see');
      const { building, user } = caller;
      // Filters by building as well as by person, as somebody may hold cards in several.
      return building
        .list(stidCards)
        .filter((card) => card.condoId === condoId && card.userId === user._id)
        .map(({ _id }) => ({ UUID: _id, ServerName: `${building.addressOf('partners')}/stid` }));
    }),
    'stid.sitesList': method([text], (caller, condoId) => {
      checkManager(caller, condoId);
      return [{ SiteId: siteOf(condoId) }];
    }),
    'stid.configurationsList': method([text, list(text)], (caller, condoId, siteIds) => {
      checkManager(caller, condoId);
      // An id of another building's site gives an empty list, not an error.
      return siteIds.includes(siteOf(condoId)) ? [{ ConfigurationId: configurationOf(condoId) }] : [];
    }),
    'stid.vcardList': method([text, list(text), list(text)], (caller, condoId, siteIds, configurationIds) => {
      checkManager(caller, condoId);
      // Both lists must contain this building's own ids; other ids among them do no harm.
      if (!siteIds.includes(siteOf(condoId)) || !configurationIds.includes(configurationOf(condoId))) return [];
      return caller.building.list(stidCards).filter((card) => card.condoId === condoId);
    }),
  },
};
export default feature;
