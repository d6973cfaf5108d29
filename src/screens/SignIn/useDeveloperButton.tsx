import { useEffect } from 'react';
import { appConfig } from '~/core/config';
import { pushScreen } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { NavigationButton } from '~/shell/NavigationButton';

const openDeveloperInformation = () => void pushScreen({ screen: 'profile.devInfo' });

/** In builds for developers, the way to what they need before they sign in. */
export const useDeveloperButton = (setButtons: NavigationObject['setButtons']) =>
  useEffect(() => {
    if (appConfig().isDevelopement) {
      setButtons([<NavigationButton key="devInfo" value="Dev Info" onPress={openDeveloperInformation} />]);
    }
  }, [setButtons]);
