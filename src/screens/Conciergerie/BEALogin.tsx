import { useRef, useState } from 'react';
import { showToast } from '~/components/alerts';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvPageContent } from '~/components/PvPageContent';
import { PvSpinner } from '~/components/PvSpinner';
import { applicationScheme } from '~/platform/device';
import { t } from '~/translations';
import { ConciergeLoaded } from './components/ConciergeLoaded';
import { readCode } from './conciergeRules';
import { conciergeService } from './conciergeService';
import { useConciergeLoad } from './useConciergeLoad';

interface BEALoginProps {
  condoId: string;
  /** Asks again whether the user must authorise the concierge. */
  verifyToken: () => Promise<boolean>;
}

/** The page on which the user lets the building order for them at the concierge. */
export const BEALogin = ({ condoId, verifyToken }: BEALoginProps) => {
  const callbackUrl = `${applicationScheme}://bea-authentication/${condoId}`;
  const page = useConciergeLoad(() => conciergeService.generateURI(condoId, callbackUrl), [condoId]);
  const [isVerifying, setVerifying] = useState(false);
  const sentCode = useRef<string>(undefined);

  const verify = async (code: string) => {
    setVerifying(true);
    await conciergeService.needNewToken(condoId, code);
    if (await verifyToken()) {
      showToast({ type: 'error', text: t('BEA_ERROR_TOKEN_INFO') });
      await page.retry(); // the former address has been used
    }
    setVerifying(false);
  };
  /** The same address may be told several times; its code is good once. */
  const follow = (address: string) => {
    const code = readCode(address, callbackUrl);
    if (!code || code === sentCode.current) return;
    sentCode.current = code;
    void verify(code);
  };

  if (isVerifying) return <PvSpinner visible />;
  return (
    <PvPageContent border>
      <ConciergeLoaded from={page}>
        {(uri) => (
          <LoadingWebView
            source={{ uri }}
            onNavigationStateChange={({ url }) => follow(url)}
            onShouldStartLoadWithRequest={({ url }) => {
              follow(url);
              return !url.startsWith(callbackUrl); // it leads back here, not to a page
            }}
          />
        )}
      </ConciergeLoaded>
    </PvPageContent>
  );
};
