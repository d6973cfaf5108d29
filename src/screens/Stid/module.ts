import type { ModuleDescriptor } from '~/navigation/types';
import { stopForOthers } from '~/server/kitOwners';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';
import { wasStidUsed } from './stidUse';

const title = t('INTEGRATION_TITLE__BADGE');

export const Stid = {
  module: 'stid' as const,
  permissions: ['stid.see'],
  menuConfig: { title, icon: 'module-badge', testID: 'stid-sub-menu' },
  redirectionConfig: { webPath: 'stid' },
  screens: {
    index: {
      load: () => (IS_IOS ? import('./StidScreenContainer') : import('./StidScreen')),
      title,
      isRoot: true,
      permissions: ['stid.see'],
      needsCondo: true,
    },
  },
} satisfies ModuleDescriptor;

/** The system may start the program unseen, too. */
const startAgain = async () => {
  if (await wasStidUsed()) await (await import('./StidNativeModule')).StidNativeModule.autoStart();
};
if (IS_IOS) void startAgain();
stopForOthers('stid', async () => (await import('./StidBridge')).STiDKeys.stopScan());
