import { useEffect } from 'react';
import { View } from 'react-native';
import { showToast } from '~/components/alerts';
import { Loaded } from '~/components/Loaded';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { useUniqueLinks } from '~/navigation/menus/useUniqueLinks';
import { navigateToTab, popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { openInAppBrowser } from '~/platform/inAppBrowser';
import { openAddress } from '~/platform/linking';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { gStyles, IS_ANDROID } from '~/theme';
import { t } from '~/translations';
import { getPartnerAddress } from './partnerService';
import { WithPermission } from './WithPermission';

interface UniqueLinkScreenProps
  extends Pick<ScreenProps, 'componentId' | 'integrationId' | 'setButtons' | 'setNavTitle' | 'title'> {
  /** Of a link that the server defines for the building. */
  serviceId?: string;
  allowInAppBrowser?: boolean | null;
  allowApplePay?: boolean | null;
}

/** Addresses by which a page of the web hands something to another application. */
const isForAnotherApplication = (address: string) =>
  IS_ANDROID && address.includes('intent') && !/^https?:/i.test(address);

/** A partner's page for the selected building. */
const UniqueLinkScreen = (props: UniqueLinkScreenProps) => {
  const { integrationId = '', serviceId, title, allowInAppBrowser, allowApplePay, componentId, setNavTitle } = props;
  const condoId = useCondo().id ?? '';
  const links = useUniqueLinks();
  const link = links.find((entry) => serviceId && entry.serviceId === serviceId)?.samlPath?.trim();
  const page = useLoadable(async () => {
    if (!condoId) return '';
    return serviceId ? (link ?? '') : getPartnerAddress(integrationId, condoId);
  }, [condoId, integrationId, serviceId, link]);
  const address = page.isOutdated ? '' : (page.data ?? '');
  useEffect(() => {
    if (title) setNavTitle(title);
  }, [title, setNavTitle]);

  useEffect(() => {
    if (!allowInAppBrowser || !address) return;
    const show = async () => {
      await openInAppBrowser(address).catch(() => showToast({ type: 'error', text: t('ERROR_OCCURED') }));
      // What was opened over another screen goes back to it; a tab has none beneath.
      if (!(await popScreen(componentId))) await navigateToTab({ screen: 'menu.index' });
    };
    void show();
  }, [allowInAppBrowser, address, componentId]);

  return (
    <WithPermission permissions={{ camera: false }} options={{ needsCondo: true }}>
      <Loaded from={page} isEmpty={(data) => !data} empty={<PvRestrictedAccess setButtons={props.setButtons} />}>
        {allowInAppBrowser ? (
          <View />
        ) : (
          <PvPageContent border style={gStyles.utils.mainBackground}>
            <LoadingWebView
              key={address}
              source={{ uri: address }}
              enableApplePay={Boolean(allowApplePay)}
              onShouldStartLoadWithRequest={({ url }) => {
                if (!isForAnotherApplication(url)) return true;
                void openAddress(address);
                return false;
              }}
            />
          </PvPageContent>
        )}
      </Loaded>
    </WithPermission>
  );
};
export default UniqueLinkScreen;
