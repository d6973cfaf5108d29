import { dropUnknown, type PaidReference, type PaidResourceOption } from '~/screens/Wallet';
import { Meteor } from '~/server/meteor';
import { sendChange } from '~/server/sendOnce';

/** A code that occupants type to pay less. What else the server knows of it goes back with it. */
export interface PromoPack {
  /** A new code has none. */
  _id?: string;
  name: string;
  /** Codes that aren't may be unfinished. */
  active: boolean;
  forResources?: (PaidReference | null)[] | null;
  discount?: number;
  /** "euro" is any building's currency. */
  discountType?: 'euro' | 'percent';
  limitActive: boolean;
  /** How often it can be used. */
  limit: number;
  /** By whom: each user, each company, or all together. */
  limitValue: 'users' | 'companies' | 'buildings' | null;
  validUntil?: Date;
  condoId?: string;
}

export const readPromoCodes = async (condoId: string) => {
  const settings = await Meteor.call<{ promoPacks?: (PromoPack | null)[] } | null>(
    'manager-get-promos-settings',
    condoId,
  );
  return settings?.promoPacks?.filter((code) => code !== null) ?? [];
};

/** The building's codes, and what they can be for. */
export const loadPromoCodes = async (condoId: string) => {
  const resources = await Meteor.call<PaidResourceOption[] | null>('get-building-paid-resources', condoId);
  return { resources: dropUnknown(resources), promoPacks: await readPromoCodes(condoId) };
};

/** They take the place of all codes that the building had. */
export const savePromoCodes = (promoPacks: readonly PromoPack[], condoId: string) =>
  sendChange(() => Meteor.call('manager-save-promos-settings', { promoPacks }, condoId));
