import { checkUserHasRight } from '~/core/buildings';
import { pushScreen, pushScreenFromTab, type ScreenId, showActionModal } from '~/navigation/operations';
import type { ModuleDescriptor } from '~/navigation/types';
import { modules } from './modules';

const listNamedScreens = ({ menuConfig, redirectionConfig }: ModuleDescriptor) => [
  ...Object.values(redirectionConfig?.webConfig ?? {}).map(({ screen }) => screen),
  ...(redirectionConfig?.loggedoutPath ?? []),
  ...(menuConfig?.ignorePaths ?? []),
  ...Object.values([menuConfig?.menuItemPath ?? []].flat()).flatMap((path) =>
    typeof path === 'string' ? path : Object.values(path),
  ),
];

test('links and menus name screens that their module has', () => {
  const missing = Object.values(modules).flatMap((descriptor) =>
    listNamedScreens(descriptor)
      .filter((key) => !descriptor.screens[key])
      .map((key) => `${descriptor.module}.${key}`),
  );
  expect(missing).toEqual([]);
});

/** Never called: the type check fails here as soon as one of these mistakes would go through. */
export const mistakes = () => {
  // @ts-expect-error a misspelt screen
  pushScreen({ screen: 'forum.detials' });
  // @ts-expect-error a property that the screen doesn't take
  pushScreen({ screen: 'login.resetLink', passProps: { emial: '' } });
  // @ts-expect-error a property of another type
  showActionModal<string>({ screen: 'login.resetLink', passProps: { email: 1 } });
  // @ts-expect-error a misspelt tab
  pushScreenFromTab({ tab: 'forum.indx', screen: 'forum.details' });
  // @ts-expect-error a misspelt right
  checkUserHasRight('forum.seeSubjects');
  // Descriptors that a function makes have their own screens only, and those that can be pushed.
  const partners: ScreenId[] = ['alfred.index', 'deeplink.regularfoodi', 'uniqueLink.regulardorvelle', 'exalt.index'];
  // @ts-expect-error a key that has rights, but no module of its own
  partners.push('arval.index');
  // @ts-expect-error a screen that can't be pushed
  partners.push('uniqueLink.regularcanon');
  // @ts-expect-error a screen of another operator
  partners.push('exalt.rechargeLink');
};
