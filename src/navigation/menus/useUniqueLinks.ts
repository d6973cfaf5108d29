import { useStream } from '~/server/meteor/hooks';
import { MenuService } from './MenuService';

/** The partner links of the selected building, as menu entries. */
export const useUniqueLinks = () => useStream(MenuService.entries, () => MenuService.entries.value);
