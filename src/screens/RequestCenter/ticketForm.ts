import type { FileEntry } from '~/components/AttachmentFileUpload';
import type { GetRequestCenterConfigQuery, RequestCenterCategoryFragment } from '~/graphql';
import type { TicketLocation } from './places';
import type { RequestCenterTicket } from './ticketRules';

export type TicketConfig = GetRequestCenterConfigQuery;
export type Category = RequestCenterCategoryFragment;

/** What a new ticket and one that is there have in common. */
export interface TicketFields {
  categoryId?: string;
  subCategoryId?: string | null;
  priorityId?: string;
  interventionConsent?: boolean | null;
  /** Without members, none. */
  location?: TicketLocation | null;
  locationText?: string | null;
}

export interface NewTicket extends TicketFields {
  isLocationFilled?: boolean;
  title?: string;
  description?: string;
  files?: FileEntry[];
}

export const findCategory = ({ categories }: TicketConfig, id: string | undefined) =>
  categories?.find(({ _id }) => _id === id);

export const getMainCategories = ({ categories }: TicketConfig) =>
  (categories ?? []).filter(({ parentId }) => !parentId);

export const getSubCategories = ({ categories }: TicketConfig, categoryId: string | undefined) =>
  (categories ?? []).filter(({ parentId }) => parentId && parentId === categoryId);

/** Buildings note it on the category, or on the first of its sub-categories. */
export const isSubCategoryMandatory = (config: TicketConfig, categoryId: string | undefined) => {
  const [first] = getSubCategories(config, categoryId);
  if (!first) return false;
  return Boolean(findCategory(config, categoryId)?.isSubCategoryMandatory || first.isSubCategoryMandatory);
};

/** The one that a new ticket has unless another is chosen. */
export const getUsualPriorityId = ({ priorities }: TicketConfig) => priorities?.find(({ value }) => value === 0)?._id;

/** Whether a new ticket says all that its category demands. */
export const isTicketComplete = (config: TicketConfig, ticket: NewTicket) => {
  const { categoryId, subCategoryId, priorityId = getUsualPriorityId(config), title, isLocationFilled } = ticket;
  if (!categoryId || !priorityId || !title || !isLocationFilled) return false;
  return Boolean(subCategoryId) || !isSubCategoryMandatory(config, categoryId);
};

/** The ticket without what only a category that was chosen before has asked for. A scanned place stays. */
export const keepAsked = (config: TicketConfig, ticket: NewTicket, scannedPlace?: TicketLocation): NewTicket => {
  const { active, interventionConsent } = findCategory(config, ticket.categoryId)?.location ?? {};
  const isScanned = ticket.location === scannedPlace;
  // Where a place can be chosen, none is typed.
  const isPlaceChosen = !isScanned && Boolean(ticket.location?.buildingId);
  return {
    ...ticket,
    ...((!active || isPlaceChosen) && { locationText: undefined }),
    ...(!active && !isScanned && { location: undefined }),
    ...(!interventionConsent && { interventionConsent: undefined }),
  };
};

// Of a ticket that is there

/** The configuration with the ticket's own categories, which the building may have given up since. */
export const keepCategoriesOf = (
  config: TicketConfig,
  { category, subCategory }: Pick<RequestCenterTicket, 'category' | 'subCategory'>,
): TicketConfig => {
  const former = [
    category && { ...category, parentId: null },
    subCategory && { ...subCategory, parentId: category?._id ?? null },
  ].flatMap((one) => {
    if (!one || findCategory(config, one._id)) return [];
    return { ...one, __typename: undefined, externalService: null, location: null, isSubCategoryMandatory: null };
  });
  return { ...config, categories: [...(config.categories ?? []), ...former] };
};

/** Whether a ticket lacks what another category demands. Only buildings that know their floors can insist on one. */
export const lacksForCategory = (
  config: TicketConfig,
  category: Category,
  { location, hasFloors }: { location?: TicketLocation | null; hasFloors: boolean },
) => {
  const lacksFloor = category.location?.required && !(location?.buildingId && location.floorId);
  return (hasFloors && lacksFloor) || isSubCategoryMandatory(config, category._id);
};
