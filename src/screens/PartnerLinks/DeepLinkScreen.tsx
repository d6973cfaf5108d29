import { Loaded } from '~/components/Loaded';
import { LoadFailure } from '~/components/LoadFailure';
import { useCondo } from '~/core/buildings';
import { type GetDeeplinkQueryVariables, useGetDeeplinkQuery } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { IS_ANDROID } from '~/theme';
import { PvAppIntegrationHandler } from './components/PvAppIntegrationHandler';
import { describeApplication, openCard } from './partnerApplications';

/** Leads to the application of the partner that the screen stands for. */
const DeepLinkScreen = ({ integrationId = '' }: Pick<ScreenProps, 'integrationId'>) => {
  const condoId = useCondo().id ?? '';
  const query = useGetDeeplinkQuery({
    variables: {
      condoId,
      integrationId: integrationId as GetDeeplinkQueryVariables['integrationId'],
      os: IS_ANDROID ? 'android' : 'ios',
    },
  });
  const { appName, downloadCard } = describeApplication(integrationId);
  const { deeplink, store, packageName, dynamicUrl } = query.data?.query ?? {};
  const retry = () => void query.refetch().catch(() => undefined); // the query says so itself
  return (
    <Loaded from={query}>
      {deeplink && store ? (
        <PvAppIntegrationHandler
          key={condoId}
          canSee
          urlApp={deeplink}
          urlDownload={store}
          packageName={packageName}
          dynamicUrl={dynamicUrl}
          appName={appName}
          openAppContent={openCard}
          downloadAppContent={downloadCard}
        />
      ) : (
        <LoadFailure onRetry={retry} />
      )}
    </Loaded>
  );
};
export default DeepLinkScreen;
