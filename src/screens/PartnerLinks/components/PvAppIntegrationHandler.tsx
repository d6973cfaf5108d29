import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { BuildInfo } from '~/core/config';
import { watchForeground } from '~/platform/appState';
import { isInstalled, openApplication } from '~/platform/otherApplications';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** The texts are translation keys; they can name the application, the product and the building. */
export interface ApplicationCard {
  title: string;
  subtitle: string;
  buttonText: string;
  /** Of the button for the second address. */
  buttonSecondText?: string;
  icon: string;
}

interface PvAppIntegrationHandlerProps {
  canSee: boolean;
  /** Opens the application. */
  urlApp: string;
  /** Opens another place in it. */
  secondUrlApp?: string;
  /** Its page in the store. */
  urlDownload: string;
  /** Its id on Android, by which it is found and started there. */
  packageName?: string | null;
  /** Opened in place of the application. */
  dynamicUrl?: string | null;
  /** Opens it at once if it is there. */
  openInstantly?: boolean;
  appName?: string;
  buildingName?: string;
  openAppContent: ApplicationCard;
  downloadAppContent: ApplicationCard;
}

/** Leads to a partner's own application, or to the store when it isn't on the phone. */
export const PvAppIntegrationHandler = ({
  canSee,
  urlApp,
  secondUrlApp,
  urlDownload,
  packageName,
  dynamicUrl,
  openInstantly = true,
  appName,
  buildingName,
  openAppContent,
  downloadAppContent,
}: PvAppIntegrationHandlerProps) => {
  const [isApp, setIsApp] = useState<boolean>();
  const application = { address: urlApp, packageName: packageName ?? undefined };

  const open = (place: Parameters<typeof openApplication>[0]) =>
    void openApplication(place).catch((error) => {
      console.warn('Nothing opens the address', error);
      showToast({ type: 'error', text: t('ERROR_OCCURED') });
    });
  const openApp = (address = urlApp) => open(dynamicUrl ? { address: dynamicUrl } : { ...application, address });

  useEffect(() => {
    const lookFor = () => isInstalled(application);
    let isShown = true;
    lookFor()
      .catch(() => false) // a phone that can't say
      .then((isThere) => {
        if (!isShown) return;
        if (isThere && openInstantly && canSee) openApp();
        setIsApp(isThere);
      });
    const stopWatching = watchForeground(() => {
      lookFor().then(setIsApp, (error) =>
        console.warn('The phone doesn’t say whether the application is there', error),
      );
    });
    return () => {
      isShown = false;
      stopWatching();
    };
  }, []);

  if (isApp === undefined) return <PvSpinner visible />;
  if (!canSee) return <PvRestrictedAccess />;
  const card = isApp ? openAppContent : downloadAppContent;
  const names = { appName, companyName: BuildInfo.NAME, buildingName };
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <View style={styles.card}>
        <PvImage name={card.icon} style={card.icon === 'washinIcon' ? styles.wordmark : styles.icon} />
        <PvText title={t(card.title, names)} style={[gStyles.text.bold18, gStyles.text.center]} />
        <PvText
          title={t(card.subtitle, names)}
          numberOfLines={5}
          style={[gStyles.text.regular14, gStyles.text.center]}
        />
        <PvButton
          borderFlat
          title={t(card.buttonText, names)}
          onPress={() => (isApp ? openApp() : open({ address: urlDownload }))}
          style={styles.button}
        />
        {isApp && secondUrlApp && card.buttonSecondText && (
          <PvButton
            borderFlat
            title={t(card.buttonSecondText, names)}
            onPress={() => openApp(secondUrlApp)}
            style={styles.button}
          />
        )}
      </View>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({
  card: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: wx(16), padding: wx(24) },
  icon: { width: wx(160), height: wx(160) },
  wordmark: { width: wx(160), height: wx(40) },
  button: { alignSelf: 'stretch' },
});
