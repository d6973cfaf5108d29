import { DovraTracker } from '~/core/analytics';
import { Meteor } from '~/server/meteor';
import type { MenuEntry } from './menus/menuItems';
import { notTrackedModules } from './menus/roleMenus';
import type { Opening } from './openings';

const track = (event: string, moduleName?: string) => {
  if (Meteor.loaded) void DovraTracker.trackEvent(event, { moduleName }); // before it nobody is signed in
};

let lastModule: string | undefined;

/** Tells the usage analytics when another module takes the root screen. */
export const trackModule = ({ screen, properties }: Opening) => {
  const moduleName = typeof properties.statsModuleName === 'string' ? properties.statsModuleName : screen.module;
  if (!moduleName || moduleName === lastModule || notTrackedModules.includes(moduleName)) return;
  lastModule = moduleName;
  track('module_loaded', moduleName);
};

export const trackMenuEntry = ({ statsModuleName, buildingModule }: MenuEntry) =>
  track('nav_menu_item_clicked', statsModuleName ?? buildingModule);
