import { pushScreen } from '~/navigation/operations';
import { findScreenId } from '~/navigation/registry';

/** The screen of a module that opens over another one, by the name of its tab. */
export const getScreenName = (name: string) => {
  if (name.includes('uniqueLink/')) return 'uniqueLink.regularindex';
  if (name.includes('samlIntegration/')) return 'samlIntegration.regularindex';
  return name.replace('index', 'regularindex');
};

/** Opens a module over My Day, on the same day where it has days. */
export const navigateRootModule = (
  registeredName: string,
  currentDate: Date,
  entry?: { title?: string; [field: string]: unknown },
) => {
  const screen = findScreenId(getScreenName(registeredName));
  return screen && pushScreen({ screen, title: entry?.title, passProps: { ...entry, currentDate, registeredName } });
};
