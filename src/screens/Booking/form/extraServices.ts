/*
 * Names categories of extra services, drops the empty ones and counts what was chosen.
 */
import { t } from '~/translations';
import type { ExtraServicesSelection, ResourceExtraService, ServicesByCategory } from '../resourceTypes';

/** In the user's language. */
export const getCategoryName = (category: string) => t(`RESERVATION__${category.toUpperCase()}`);

/**
 * A choice without a quantity counts as none. If `services` is given, ids that aren't among them
 * are left out too.
 */
export const countChosen = (selection: ExtraServicesSelection = {}, services?: readonly ResourceExtraService[]) =>
  Object.entries(selection).filter(
    ([id, choice]) => (choice?.quantity ?? 0) > 0 && (!services || services.some(({ _id }) => _id === id)),
  ).length;

/** The categories that hold something, in their order. */
export const listCategories = (categories: ServicesByCategory) =>
  Object.entries(categories).flatMap(([category, services]) => (services?.length ? [{ category, services }] : []));
