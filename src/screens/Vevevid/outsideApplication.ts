import { useEffect, useState } from 'react';
import { showToast } from '~/components/alerts';
import { buildSettings } from '~/core/config';
import { watchForeground } from '~/platform/appState';
import { openAddress, openWithSystem } from '~/platform/linking';
import { isInstalled } from '~/platform/otherApplications';
import { IS_IOS } from '~/theme';
import { t } from '~/translations';

// VeveviD's own application, which opens all doors of an access.

/** Follows whether it is on the phone: people leave for the store, and come back with it. */
export const useHasVeveviD = (isKnown = false) => {
  const [hasWRApp, setHasWRApp] = useState(isKnown);
  useEffect(() => {
    const { vevevidAddress: address, vevevidPackage: packageName } = buildSettings();
    const detect = () =>
      void isInstalled({ address, packageName }).then(setHasWRApp, (error) =>
        console.warn('The phone doesn’t say whether VeveviD is installed', error),
      );
    detect();
    return watchForeground(detect);
  }, []);
  return hasWRApp;
};

const tellFailure = () => showToast({ type: 'error', text: t('ERROR_OCCURED') });

/** The link takes the token as it is. */
const openVeveviD = async (token: string) => {
  if (!(await openAddress(`${buildSettings().vevevidTokenLink}?t=${token}`))) tellFailure();
};

const getStorePage = () => {
  const { vevevidAppStorePage, vevevidPackage } = buildSettings();
  if (IS_IOS) return vevevidAppStorePage;
  return vevevidPackage && `market://details?id=${vevevidPackage}`;
};

const downloadVeveviDApp = () => openWithSystem(getStorePage()).catch(tellFailure);

/** What leads to the application, or to its page in the store; nothing where the build doesn't know the way. */
export const getWayToVeveviD = (hasWRApp: boolean, token: string) => {
  if (hasWRApp) return buildSettings().vevevidTokenLink ? () => void openVeveviD(token) : undefined;
  return getStorePage() ? () => void downloadVeveviDApp() : undefined;
};
