import { useEffect, useState } from 'react';
import { type Condo, usePermission, useUser } from '~/core/buildings';
import { getTabAndCredits } from '~/server/companyService';
import { useOneFromCollection } from '~/server/meteor';
import type { CollectionDocument } from '~/server/meteor/documents';
import { askForOccupantCredits, type CreditSettings } from '~/server/occupantService';
import type { MarketService } from '../service';
import type { OrderMeans } from './orderAmounts';
import { toCalendarDay, toOrderDay } from './orderRules';

declare module '~/server/meteor/documents' {
  interface Collections {
    /** What the credits of companies are worth in a building. */
    enterpriseCreditSettings: CollectionDocument & CreditSettings & { condoId: string };
  }
}

/** Promotional codes, credits and the tab are those of the service that a variant belongs to. */
export const getItemId = ({ _id, parentServiceId }: MarketService) => parentServiceId || _id;

/** What a server answers to the latest question, once it has; a failure leaves what was known. */
const useAnswer = <Answer>(question: string | false, ask: () => Promise<Answer>) => {
  const [answer, setAnswer] = useState<Answer>();
  useEffect(() => {
    if (!question) return;
    let isAsked = true;
    ask()
      .then((latest) => isAsked && setAnswer(latest))
      .catch((error) => console.warn('What can be spent is not known', error));
    return () => {
      isAsked = false;
    };
  }, [question]);
  return answer;
};

/**
 * What the user can spend on a service. Companies have their means by the month, so the day counts. Until the own credits
 * are known, an edited line keeps those that were chosen for it.
 */
export const useOrderMeans = (service: MarketService, condo: Condo, day: string, hasChosenOwn: boolean): OrderMeans => {
  const condoId = service.condoId;
  const isOccupant = useUser().role !== 'manager';
  const canUseCredit = usePermission('companies.canUseCredit', condoId) && isOccupant;
  const canUseTab = usePermission('companies.canUseTab', condoId) && isOccupant;
  const canUsePersoCredits = usePermission('trombi.canUseCredit', condoId) && isOccupant;
  const companyCreditSettings = useOneFromCollection('enterpriseCreditSettings', { condoId: condo.id });

  const itemId = getItemId(service);
  const later = day && day !== toOrderDay(new Date()) ? toCalendarDay(day) : '';
  const company = useAnswer((canUseCredit || canUseTab) && `${condoId} ${itemId} ${later}`, () => {
    const [year = 0, month = 0, date = 0] = later.split('-').map(Number);
    return getTabAndCredits(condoId, itemId, later ? { year, month, day: date } : null);
  });
  const own = useAnswer(canUsePersoCredits && `${condoId} ${itemId}`, () => askForOccupantCredits(condoId, itemId));
  const takesCredits = Boolean(service.canUseCredits);
  return {
    isOffered: {
      credit: takesCredits && canUseCredit && companyCreditSettings !== undefined,
      tab: Boolean(service.canUseCompanyTab) && canUseTab,
      persoCredits:
        takesCredits && canUsePersoCredits && (own === undefined ? hasChosenOwn : Boolean(own?.creditSettings)),
    },
    credits: canUseCredit ? (company?.credits ?? 0) : 0,
    tab: canUseTab ? Math.max(0, company?.tab ?? 0) : 0,
    persoCredits: canUsePersoCredits ? (own?.amount ?? 0) : 0,
    companyCreditSettings,
    persoCreditSettings: own?.creditSettings,
  };
};
