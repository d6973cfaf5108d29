import { accounts, digest } from '../../building/accounts.mts';
import { addToBadge } from '../../building/badges.mts';
import type { Building } from '../../building/building.mts';
import { isHuman, useUpProof } from '../../building/captcha.mts';
import { companies } from '../../building/companies.mts';
import { condos, signupRules } from '../../building/condos.mts';
import { idOf, newId } from '../../building/ids.mts';
import { sendLetter } from '../../building/letters.mts';
import { joinCondo } from '../../building/memberships.mts';
import { cleanAddress, findByAddress, users } from '../../building/people.mts';
import { peopleWith } from '../../building/rights.mts';
import { type Feature, openMethod } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { anything, optional, record, text } from '../shapes.mts';

const isNewUser = record({
  firstname: text,
  lastname: text,
  email: text,
  password: text,
  buildingId: optional(text),
  company: optional(text),
  signupCode: optional(text),
  justifFile: optional(anything),
});

const describeCondo = (building: Building, condoId: string) => {
  const { name, info } = building.get(condos, condoId) ?? {};
  const { company, proofAddress, code } = building.get(signupRules, condoId) ?? {};
  return {
    key: condoId,
    name,
    address: [info?.address, info?.city].filter(Boolean).join(', '),
    config: { company, proofAddress, signupCode: code !== undefined },
  };
};

/** The managers who can let somebody in see that one more waits. */
const tellManagers = (building: Building, condoId: string) => {
  const deciding = peopleWith(building, condoId, 'requestRouting.validAwaitingOccupant');
  addToBadge(
    building,
    deciding.map(({ _id }) => _id),
    condoId,
    'newUser',
  );
};

const feature: Feature = {
  methods: {
    'get-domain-config': openMethod([text], ({ building }) => ({
      condos: building.list(condos).map(({ _id }) => describeCondo(building, _id)),
      // A building is chosen from the list; who has a code may type that instead.
      displayAddressInput: false,
    })),
    'get-building-companies': openMethod([text], ({ building }, condoId) =>
      building
        .list(companies)
        .filter(({ condoIds }) => condoIds.includes(condoId))
        .map(({ _id: key, name }) => ({ key, name })),
    ),
    'create-new-user': openMethod([isNewUser, text], ({ building }, given, proof) => {
      const { firstname, lastname, email, password, company, signupCode } = given;
      if (!isHuman(building, proof)) throw new ServerError(403, 'Captcha failed');
      if (findByAddress(building, email)) throw new ServerError(403, 'Email already exists.');
      // A code says which building it opens.
      const rules = given.buildingId
        ? building.get(signupRules, given.buildingId)
        : building.find(signupRules, ({ code }) => code !== undefined && code === signupCode);
      if (signupCode && signupCode !== rules?.code) throw new ServerError(403, 'unknown_signup_code');
      const buildingId = rules?._id;
      useUpProof(building, proof);
      const knowsCode = Boolean(signupCode);
      const user = building.put(users, {
        _id: newId(),
        emails: [{ address: cleanAddress(email) }],
        profile: { firstname, lastname },
        condos: [],
        pendings: buildingId ? [buildingId] : [],
        pending: true,
        companyByCondo: buildingId && company ? { [buildingId]: company } : {},
        createdAt: new Date(),
      });
      building.put(accounts, { _id: user._id, passwordDigest: digest(password), isActivated: true });
      if (buildingId && knowsCode) joinCondo(building, user._id, buildingId, idOf('role occupant'));
      else if (buildingId) tellManagers(building, buildingId);
      sendLetter(building, 'validation', user);
      return { canLogin: knowsCode, validateEmail: !knowsCode };
    }),
  },
};
export default feature;
