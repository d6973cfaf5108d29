import type { WeekdayId } from '~/core/dates';
import { getTextForLang } from '~/core/texts';
import type { Attachment } from '~/server/attachments';
import type { CollectionDocument } from '~/server/meteor/documents';

/** Its labels stand in members such as `valueFr`; one without a French label is never shown. */
export type MarketCategoryNode = {
  [label: `value${string}`]: string | undefined;
  categories?: MarketCategoryNode[];
  /** The variant that a leaf stands for. */
  serviceId?: string;
};

/** Something that a building offers to its occupants, or one of the variants in which it does. */
export interface MarketService extends CollectionDocument {
  condoId: string;
  /** Of a variant. Codes, credits and tab are looked up under this id. */
  parentServiceId?: string;
  /** One without it isn't listed. */
  createdAt?: Date;
  updatedAt?: Date;
  title?: string;
  /** A rich text or markdown. */
  description?: string;
  note?: string;
  phone?: string;
  phoneCode?: string;
  address?: string;
  /** The key of one of the building's kinds of services. */
  type?: string;
  /** With tax, in units of the building's currency: "0" and "0.00" are free, none is no price. */
  price?: string | number | null;
  /** A percentage. */
  vat?: string | number | null;
  /** Somebody else provides it, and it is only shown with the link to them. */
  isThirdParty?: boolean;
  link_third_party?: string;
  unlimited_quantity?: boolean;
  quantity_available?: string;
  /** It is ordered as one of its variants, which `categories` arranges. */
  multiple_article?: boolean;
  categories?: MarketCategoryNode[];
  /** The ids of its variants. */
  categoriesId?: string[];
  attachments?: Attachment[];
  files?: Attachment[];
  /** Without them every occupant sees it. */
  visibilityRights?: {
    isVisibleToEveryone?: boolean;
    isVisibleToAllCompanies?: boolean;
    isVisibleToSelectedCompanies?: boolean;
    visibleToCompanies?: { _id: string }[];
  };
  pick_up?: boolean;
  drop_off?: boolean;
  delivered_by_staff?: boolean;
  picked_up_by_staff?: boolean;
  pick_up_location?: string;
  drop_off_location?: string;
  use_time_slot?: boolean;
  /** The slots of each weekday; on one without any it is closed. */
  openedDays?: Partial<Record<WeekdayId, unknown[]>>;
  allow_recurring_service?: boolean;
  allowComment?: boolean;
  pay_outside_platform?: boolean;
  payment_location?: string;
  canUseCredits?: boolean;
  canUseCompanyTab?: boolean;
  /** Until how long before its hour an order can be cancelled. */
  cancel_before_duration?: number | string;
  /** "minutes" or "hours"; anything else is days. */
  cancel_before_scale?: string;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    marketServices: MarketService;
    /** The kinds of services in a building; one is called `MP_SERVICE_<KEY>`. */
    marketServiceTypes: CollectionDocument & { condoId: string; key: string };
  }
}

const findLeaf = (nodes: readonly MarketCategoryNode[], serviceId: string): MarketCategoryNode | undefined => {
  for (const node of nodes) {
    const leaf = node.categories ? findLeaf(node.categories, serviceId) : node.serviceId === serviceId && node;
    if (leaf) return leaf;
  }
  return undefined;
};

/** What stands for a variant among a service's categories. */
export const getLastCategoryObject = (service: Pick<MarketService, 'categories'> | undefined, serviceId: string) =>
  findLeaf(service?.categories ?? [], serviceId);

/** A category's label in the interface language. */
export const getTitle = (node?: MarketCategoryNode) => (node ? getTextForLang(node, 'value') : '');

/** How a variant is called among the categories of its service; an empty text for anything else. */
export const getVariantTitle = (services: readonly MarketService[], serviceId: string) =>
  getTitle(
    getLastCategoryObject(
      services.find((service) => service.categoriesId?.includes(serviceId)),
      serviceId,
    ),
  ) ?? '';
