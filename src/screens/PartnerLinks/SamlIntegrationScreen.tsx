import { useRef, useState } from 'react';
import { LoadFailure } from '~/components/LoadFailure';
import { LoadingWebView } from '~/components/LoadingWebView';
import { isFromSite } from '~/components/PvWebView/browserRules';
import { useCondo } from '~/core/buildings';
import { getInjectableJSMessage, type WebViewHandle } from '~/platform/webView';
import { getAngularDomain } from '~/screens/Wallet';
import { IS_IOS } from '~/theme';
import { isReady } from './pageMessages';
import { findLinkSettings, getSamlIntegrationData } from './partnerService';
import { WithPermission } from './WithPermission';

interface SamlIntegrationScreenProps {
  /** The link that the page is to show; the partner's own entry by its path. */
  samlPath?: string | null;
  allowApplePay?: boolean | null;
}

/** A page of the web application that signs the user in at a partner. */
const PluginPage = ({ samlPath, allowApplePay, condoId }: SamlIntegrationScreenProps & { condoId: string }) => {
  const page = useRef<WebViewHandle>(null);
  const address = `${getAngularDomain()}/plugin/unique-link`;
  const [hasFailed, setFailed] = useState(false);
  const [isPaying, setPaying] = useState(false);

  const answer = async () => {
    if (!samlPath) return;
    try {
      const settings = findLinkSettings(samlPath, condoId).catch(() => undefined);
      const data = await getSamlIntegrationData(samlPath, condoId);
      if (!data) throw new Error('The server signs nobody in there');
      page.current?.injectJavaScript(getInjectableJSMessage({ name: samlPath, data, config: await settings }));
      // While Apple Pay is on, an iPhone runs no script in the page.
      if (allowApplePay) setPaying(true);
    } catch (error) {
      console.warn('The partner’s page gets no sign-in', error);
      setFailed(true);
    }
  };
  const retry = () => {
    setPaying(false); // or the new page could neither ask nor be answered
    setFailed(false);
  };
  if (hasFailed) return <LoadFailure onRetry={retry} />;
  return (
    <LoadingWebView
      ref={page}
      source={{ uri: address }}
      domStorageEnabled
      allowsInlineMediaPlayback
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
      enableApplePay={IS_IOS && isPaying}
      javaScriptCanOpenWindowsAutomatically={IS_IOS && Boolean(allowApplePay)}
      onError={() => setFailed(true)}
      onMessage={({ nativeEvent: { data, url } }) => {
        if (isReady(data) && isFromSite(url, address)) void answer();
      }}
    />
  );
};

const SamlIntegrationScreen = (props: SamlIntegrationScreenProps) => {
  const { id } = useCondo();
  return (
    <WithPermission permissions={{ camera: false }} options={{ needsCondo: true }}>
      <PluginPage key={id} {...props} condoId={id ?? ''} />
    </WithPermission>
  );
};
export default SamlIntegrationScreen;
