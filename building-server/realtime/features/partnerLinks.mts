/*
 * Gives a caller the way into a partner's pages, either as an address that carries a token or as a
 * base64 token with the endpoint it goes to. Both methods check what the caller may open before
 * they write the token, so a refusal leaves none behind. The token holds the building and a
 * purpose, which is the partner's name, the path or the full link.
 */
import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { linksFor } from '../../building/homeLinks.mts';
import { writePageToken } from '../../building/pageTokens.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { text } from '../shapes.mts';

/** Integrations that are called otherwise than their module. */
const modules: Partial<Record<string, string>> = { timechefweb: 'timeChef', mycarspot: 'myCarSpot' };

/**
 * The right is named after the module: timechefweb asks for timeChef.see, and a name that isn't in
 * the table is used unchanged. The cast is there because the name is put together at run time, so
 * the compiler can't tell whether such a right exists.
 */
const checkPartner = (caller: Caller, condoId: string, name: string) =>
  checkRight(caller, condoId, `${modules[name] ?? name}.see` as Right);

const feature: Feature = {
  methods: {
    'uniqueLink.getURL': method([text, text], (caller, integrationId, condoId) => {
      // Only an ending is cut: mycarspotIntegration becomes mycarspot.
      const partner = integrationId.replace(/Integration$/, '');
      checkPartner(caller, condoId, partner);
      const token = writePageToken(caller, { condoId, purpose: partner });
      return `${caller.building.addressOf('partners')}/page/${partner}?token=${token}`;
    }),
    'saml.getSamlResponse': method([text, text], (caller, path, condoId) => {
      // A path such as /mycarspot/home splits into an empty piece, mycarspot and home, so the
      // second piece is the partner.
      const [, partner = ''] = path.split('/');
      const isLink = /^https?:/.test(path);
      // A full link names no partner to check a right for, so it has to equal one of the links
      // that the caller is offered in this building.
      if (!isLink) checkPartner(caller, condoId, partner);
      else if (!linksFor(caller, condoId).some(({ link }) => link === path)) throw new ServerError(403, 'Not offered');
      const token = writePageToken(caller, { condoId, purpose: isLink ? path : path.slice(1) });
      return {
        context: Buffer.from(token).toString('base64'),
        entityEndpoint: `${caller.building.addressOf('partners')}/saml`,
      };
    }),
  },
};
export default feature;
