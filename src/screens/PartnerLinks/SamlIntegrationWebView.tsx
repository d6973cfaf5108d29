import { Loaded } from '~/components/Loaded';
import { LoadingWebView } from '~/components/LoadingWebView';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { getSamlIntegrationData } from './partnerService';
import { getSamlPath, writeForm } from './samlPaths';

type SamlIntegrationWebViewProps = Pick<ScreenProps, 'integrationId' | 'registeredName'>;

/** A partner's page, in which the server has signed the user in. */
const SamlIntegrationWebView = ({ integrationId, registeredName }: SamlIntegrationWebViewProps) => {
  const condoId = useCondo().id ?? '';
  const path = getSamlPath(integrationId, registeredName);
  const entry = useLoadable(async () => {
    const answer = await getSamlIntegrationData(path, condoId);
    if (!answer?.entityEndpoint) throw new Error('The partner has no entry');
    return answer;
  }, [condoId, path]);
  return (
    <Loaded from={entry}>
      {({ context, entityEndpoint }) => (
        <LoadingWebView
          key={condoId}
          source={{
            uri: entityEndpoint,
            method: 'POST',
            headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
            body: writeForm('SAMLResponse', context),
          }}
        />
      )}
    </Loaded>
  );
};
export default SamlIntegrationWebView;
