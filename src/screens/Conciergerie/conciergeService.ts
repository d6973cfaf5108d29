import { device } from '~/platform/device';
import type { BEAOrderTimes } from '~/server/conciergeOrderService';
import { Meteor, MeteorError, withoutNulls } from '~/server/meteor';
import type { ServerError } from '~/server/meteor/types';

/** Whether the user must authorise the concierge for this building. */
export interface BEATokenAnswer {
  needNew: boolean;
  /** Comes back with the next question. */
  authCode?: unknown;
}

/** The concierge's desk. */
export interface BEALodge {
  /** A line each. */
  Opendate?: string[];
  Location?: string;
  Phone?: string;
  LastCguPath?: string;
}

/** A row of the catalogue: a service, a category, or a product with its price. */
export interface BEAServiceItem {
  Id: string;
  Name: string;
  PublicPrice?: number | string | null;
  CategoryId?: string | null;
}

/** A time that can be booked. */
export interface BEADisponibility {
  /** The start of the day. */
  Date: string;
  /** "09:30" */
  StartHour: string;
  EndHour: string;
}

/** How a product is ordered; any other type needs neither a time nor a quantity. */
export const ProductType = { slot: 2, quantity: 3 } as const;

export interface BEAServicePrice {
  Id: string;
  Name: string;
  Comment?: string;
  /** Of one, with the tax. */
  PublicPrice: number | string;
  /** The tax in it. */
  PublicPriceTVA: number | string;
  /** The rate, in percent. */
  TVA: number | string;
  CodeProductType: number;
  ProviderId: unknown;
  PriceGridId: unknown;
  ServiceId: unknown;
  WithPrice: unknown;
  CategoryIdParent: unknown;
  ServiceName: unknown;
  CategoryId: unknown;
  CategoryName: unknown;
  providerDisponibility?: {
    Result?: { ErrorDescription?: string };
    ProviderDisponibility?: BEADisponibility[] | null;
  } | null;
}

export interface BEAOrderRequest {
  id: string;
  providerId: unknown;
  priceGridId: unknown;
  serviceId: unknown;
  withPrice: unknown;
  quantity: string;
  publicPrice: number | string;
  publicPriceTVA: number | string;
  codeProductType: number;
  /** In milliseconds, as texts. */
  dateSlot: { startDate: string; endDate: string } | false;
  categoryId: unknown;
  categoryName: unknown;
  subCategoryId: unknown;
  subCategoryName: unknown;
  serviceName: string;
}

export interface BEAOrder extends BEAOrderTimes {
  Id: string;
  ServiceName: string;
  Amount: number;
}

interface Result {
  Result?: { Success?: boolean; ErrorDescription?: string };
}

interface UserData {
  lodgeData?: Result & { Lodge?: BEALodge };
  customerServices?: Result & { Services?: BEAServiceItem[] };
}

interface Level {
  Categories?: BEAServiceItem[];
  ProductPrices?: BEAServiceItem[];
}

const call = <Answer>(name: string, condoId: string, ...args: unknown[]) =>
  Meteor.call<Answer>(`concierge.${name}`, 'beaIntegration', condoId, ...args);

const refuse = (reason?: string) => new MeteorError({ error: 'concierge', reason });

/** The concierge may refuse by its answer. */
const ask = async <Answer extends object>(name: string, condoId: string, ...args: unknown[]) => {
  const answer = await call<Answer & { error?: string | { message?: string } }>(name, condoId, ...args);
  const error = answer?.error;
  if (error) throw refuse(typeof error === 'string' ? error : error.message);
  return answer;
};

/** The building's outside concierge, reached through the server. */
export const conciergeService = {
  /** Never fails: the answer, or why there is none. */
  needNewToken: (condoId: string, code: unknown) =>
    call<BEATokenAnswer>('checkUserToken', condoId, code).catch((error: ServerError): string => error.message),

  /** The page on which the user authorises the concierge. It ends at the callback address, with a code. */
  generateURI: (condoId: string, callbackUrl: string) =>
    call<string>(
      'getURL',
      condoId,
      {
        deviceType: device.platform === 'ios' ? 'iphone' : 'android',
        deviceVersion: device.name,
        oSversion: device.platformVersion,
      },
      callbackUrl,
    ),

  async getData(condoId: string) {
    const { lodgeData, customerServices } = withoutNulls(await ask<UserData>('getUserData', condoId)) ?? {};
    return {
      lodge: lodgeData?.Result?.Success ? lodgeData.Lodge : undefined,
      services: (customerServices?.Result?.Success && customerServices.Services) || [],
    };
  },

  /** A level of the catalogue; nothing when there is no such level. */
  async getCategories(condoId: string, serviceId: string, categoryId: string | null) {
    const level = withoutNulls(await ask<Level>('getCategories', condoId, serviceId, categoryId));
    return level?.Categories ?? level?.ProductPrices ?? null;
  },

  async getServiceDetails(condoId: string, serviceId: string, categoryId: string | null, servicePriceId: string) {
    const product = await ask<BEAServicePrice>('getServicePrice', condoId, serviceId, categoryId, servicePriceId);
    if (!product?.Id) throw new Error('The concierge gave no product');
    const { Result: result, ProviderDisponibility: times } = withoutNulls(product.providerDisponibility) ?? {};
    const bookable = times?.filter(({ Date: day, StartHour, EndHour }) => day && StartHour && EndHour);
    return { ...product, providerDisponibility: { Result: result, ProviderDisponibility: bookable } };
  },

  async createOrder(order: BEAOrderRequest, condoId: string) {
    const answer = await ask<Result>('createOrder', condoId, order);
    if (!answer?.Result?.Success) throw refuse(answer?.Result?.ErrorDescription);
  },

  /** The user's orders; nothing when the concierge doesn't tell them, as to somebody who hasn't authorised it. */
  async getOrders(condoId: string) {
    try {
      const answer = withoutNulls(await ask<Result & { Orders?: BEAOrder[] }>('getOrders', condoId));
      return answer?.Result?.Success ? answer.Orders : undefined;
    } catch (error) {
      if ((error as Error).message === 'BEA_error_unauthorized') return undefined;
      throw error;
    }
  },
};
