import { collection, Meteor } from './meteor';
import type { Selector } from './meteor/types';
import { readNewest } from './pagedPublications';
import { createSender, sendChange, sendDeletion } from './sendOnce';

/** What credits are worth: so many of them are so much money. */
export interface CreditSettings {
  creditValue: number | string;
  euroValue: number | string;
}
/** Costs are in cents, credits in hundredths. */
interface CreditPack {
  _id: string;
  name: string;
  cost: number;
  credits: number;
  /** What the credits can pay for. */
  forResources?: ({ id: string; type?: string } | null)[] | null;
  showAdditionnalInfo?: boolean;
  additionnalInfo?: string;
}
export interface BuildingCreditsPromoSettings extends CreditSettings {
  vat: number | string;
  packForm: (CreditPack | null)[];
}
interface OccupantCredits {
  /** In hundredths of a credit. */
  amount: number;
  creditSettings?: CreditSettings;
}
interface ContactDetails {
  userId: string;
  email: string;
  telephone: string;
  telCode: string;
  tel2: string;
  tel2Code: string;
}

export const editOccupantProfile = ({ email, telephone, telCode, tel2, tel2Code, userId }: ContactDetails) =>
  sendChange(() => Meteor.call('updateUserProfile', email, telephone, telCode, tel2, tel2Code, userId));

/** Buildings that belong to a greater one. */
export const getBuildingById = (selector: Selector) => Meteor.collection(collection.buildings).findOne(selector);
export const getBuildingByIds = (ids: string[]) =>
  Meteor.collection(collection.buildings)
    .find({ _id: { $in: ids } })
    .fetch();

/** Null where the user can have none. */
export const askForOccupantCredits = (condoId: string, resourceOrServiceId: string) =>
  Meteor.call<OccupantCredits | null>('get-occupant-credits-for-resource', condoId, resourceOrServiceId);

/** Null after a failure too: the user then sees no credits. */
export const getBuildingCreditsPromoSettings = (condoId: string) =>
  Meteor.call<BuildingCreditsPromoSettings | null>('get-building-credits-promo-settings', condoId).catch(() => null);
export const getOccupantCreditsForResource = (condoId: string, resourceOrServiceId: string) =>
  askForOccupantCredits(condoId, resourceOrServiceId).catch(() => null);

interface NewAccount {
  email: string;
  condos: readonly string[];
}

/** Those of a building's accounts with that address, as the managers' list has them now. */
export const findAccounts = async (email: string, condoId: string | undefined, filter: Record<string, unknown>) => {
  const address = email.trim().toLowerCase();
  const filterCriteria = { ...filter, searchText: address };
  const people = await readNewest('users', {
    subscription: 'manager-user-list',
    condoId,
    pageSize: 10,
    filterCriteria,
  });
  return people.filter(({ emails }) => emails?.[0]?.address?.toLowerCase() === address);
};

/** For a form that makes accounts of that kind. Nobody has two with the same address. */
export const createAccountSender = (method: string, userType: 'manager' | 'occupant') => () => {
  const send = createSender<string>();
  return (account: NewAccount) => {
    const email = account.email.trim().toLowerCase();
    return send({
      choice: account,
      send: () => Meteor.call(method, account).then(() => email),
      look: async () => {
        const found = await findAccounts(email, account.condos[0], { activeList: true, userType });
        return found.length > 0 ? [email] : [];
      },
    });
  };
};

export const createOccupantSender = createAccountSender('createNewOccupantFromManagerSide', 'occupant');

/** Decides about a resident's request, or about somebody who signed up with a company. */
type PendingOccupantAction =
  'newResidentUserConfirm' | 'newResidentUserDeny' | 'accept-company-user' | 'deny-company-user';

/** Accepting takes the chosen role by the building's id. Without a building, who named a company is refused in all. */
export const pendingOccupantAction = (
  action: PendingOccupantAction,
  userId: string,
  condoId: string | null | undefined,
  roles?: Record<string, string>,
) => Meteor.call(action, userId, condoId, roles);

/** Takes somebody out of a building; the publication tells where they belong. */
export const createRemoval =
  (method: string, publication: string) => (userId: string, condoId: string, onGone?: () => unknown) =>
    sendDeletion(
      () => Meteor.call(method, userId, condoId),
      () =>
        Meteor.readPublication(publication, [userId], () => {
          const { condos = [], pendings = [] } = Meteor.rawCollection('users')[userId] ?? {};
          return [...condos, ...pendings].find((id) => id === condoId);
        }),
      onGone,
    );

export const removeOccupant = createRemoval('removeOccupantFromCondo', 'managerSide-occupant-details');
