import type { Right } from '../../../src/core/buildings/rightNames.ts';
import { linksFor } from '../../building/homeLinks.mts';
import { newId } from '../../building/ids.mts';
import { pageTokens } from '../../building/pageTokens.mts';
import { checkRight } from '../../building/rights.mts';
import { type Caller, type Feature, method } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { text } from '../shapes.mts';

/** Integrations that are called otherwise than their module. */
const modules: Partial<Record<string, string>> = { timechefweb: 'timeChef', mycarspot: 'myCarSpot' };

const checkPartner = (caller: Caller, condoId: string, name: string) =>
  checkRight(caller, condoId, `${modules[name] ?? name}.see` as Right);

/** Tells a partner's page who comes, and from which building. */
const createToken = ({ building, user }: Caller, condoId: string, purpose: string) =>
  building.put(pageTokens, { _id: newId(), userId: user._id, condoId, purpose })._id;

const feature: Feature = {
  methods: {
    'uniqueLink.getURL': method([text, text], (caller, integrationId, condoId) => {
      const partner = integrationId.replace(/Integration$/, '');
      checkPartner(caller, condoId, partner);
      return `${caller.building.addressOf('partners')}/page/${partner}?token=${createToken(caller, condoId, partner)}`;
    }),
    'saml.getSamlResponse': method([text, text], (caller, path, condoId) => {
      const [, partner = ''] = path.split('/');
      const isLink = /^https?:/.test(path);
      if (!isLink) checkPartner(caller, condoId, partner);
      else if (!linksFor(caller, condoId).some(({ link }) => link === path)) throw new ServerError(403, 'Not offered');
      const context = Buffer.from(createToken(caller, condoId, isLink ? path : path.slice(1))).toString('base64');
      return { context, entityEndpoint: `${caller.building.addressOf('partners')}/saml` };
    }),
  },
};
export default feature;
