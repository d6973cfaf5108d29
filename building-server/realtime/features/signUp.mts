/*
 * Lets newcomers make an account, and gives the sign-up form the buildings and companies to choose
 * from. Creating a user runs all its checks first and writes afterwards, so a refusal leaves
 * nothing half made. A signup code decides the rest: with it a person joins the building at once,
 * without it they ask to join and the managers are told.
 */
import { accounts, digest } from '../../building/accounts.mts';
import type { Building } from '../../building/building.mts';
import { isHuman, useUpProof } from '../../building/captcha.mts';
import { companies } from '../../building/companies.mts';
import { condos, signupRules } from '../../building/condos.mts';
import { idOf, newId } from '../../building/ids.mts';
import { sendLetter } from '../../building/letters.mts';
import { askToJoin, joinCondo } from '../../building/memberships.mts';
import { notify } from '../../building/notifications.mts';
import { cleanAddress, findByAddress, nameOf, type User, users } from '../../building/people.mts';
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

/** What somebody chooses whose company isn't in the list. */
const noCompany = '-';

/**
 * Tells the form what a building asks of newcomers. Of the code it says just whether there is one,
 * never what it is. Missing parts of an address leave no stray comma: a city alone gives the city.
 * A building without rules still gets an entry, with signupCode false.
 */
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

/** The managers who can let somebody in learn that one more waits. */
const tellManagers = (building: Building, condoId: string, user: User) => {
  // The right to decide is looked up for this building, so managers elsewhere hear nothing.
  const deciding = peopleWith(building, condoId, 'requestRouting.validAwaitingOccupant').map(({ _id }) => _id);
  notify({ building }, deciding, { type: 'validate_user', condoId }, `${nameOf(user)} would like to join.`);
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
      // The proof is checked first but used up only after the other refusals. Somebody who
      // mistyped a code can thus try again with the same proof.
      if (!isHuman(building, proof)) throw new ServerError(403, 'Captcha failed');
      if (findByAddress(building, email)) throw new ServerError(403, 'Email already exists.');
      // A code says which building it opens.
      const rules = given.buildingId
        ? building.get(signupRules, given.buildingId)
        : building.find(signupRules, ({ code }) => code !== undefined && code === signupCode);
      // Covers two cases: a code that doesn't belong to the chosen building, and one that opens no
      // building at all, where rules is undefined. With neither code nor building, the search
      // above finds nothing, because it skips buildings that have no code.
      if (signupCode && signupCode !== rules?.code) throw new ServerError(403, 'unknown_signup_code');
      // Taken from the rules and not from the request, so that it also holds when a code alone
      // chose the building. When no rules were found, the account is made without a building.
      const buildingId = rules?._id;
      useUpProof(building, proof);
      const knowsCode = Boolean(signupCode);
      // The company is stored per building, so it needs one. With '-' or no company,
      // companyByCondo stays empty.
      const hasCompany = buildingId && company && company !== noCompany;
      const user = building.put(users, {
        _id: newId(),
        emails: [{ address: cleanAddress(email) }],
        profile: { firstname, lastname },
        condos: [],
        pendings: [],
        pending: true,
        companyByCondo: hasCompany ? { [buildingId]: company } : {},
        createdAt: new Date(),
      });
      // Shares the user's id, by which the password login finds it. It is active from the start,
      // whether or not a manager has yet let the person in.
      building.put(accounts, { _id: user._id, passwordDigest: digest(password), isActivated: true });
      if (buildingId) {
        const join = knowsCode ? joinCondo : askToJoin;
        join(building, user._id, buildingId, idOf('role occupant'));
        // Comes after the request to join, so that the managers find somebody waiting when they
        // look.
        if (!knowsCode) tellManagers(building, buildingId, user);
      }
      sendLetter(building, 'validation', user);
      // The two answers are opposites: with a code the app can go straight to login, without one
      // it asks for the email to be confirmed. The letter is sent in both cases.
      return { canLogin: knowsCode, validateEmail: !knowsCode };
    }),
  },
};
export default feature;
