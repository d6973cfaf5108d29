import { appConfig } from '~/core/config';
import { t } from '~/translations';

/** The address of a help page in the user's language. */
export const findHelp = (page: 'SUPPORT_LINK' | 'FAQ_MANAGER' | 'FAQ_OCCUPANT') =>
  t(page, { help: appConfig().help_center });
