import type { SeenModule } from '~/core/buildings';
import type { IconName, ScreenConfig } from '~/navigation/types';
import { t } from '~/translations';

/** A partner service's own entry in the menu, for buildings that have its module. */
export const partnerScreen = (
  buildingModule: SeenModule,
  titleKey: string,
  menuIcon: IconName,
): Omit<ScreenConfig, 'load'> => ({
  isRoot: true,
  title: t(titleKey),
  menuTitle: t(titleKey),
  menuIcon,
  permissions: [`${buildingModule}.see`],
  buildingModule,
  testID: `${buildingModule}-sub-menu`,
  integrationId: `${buildingModule}Integration`,
});
