import { Loaded } from '~/components/Loaded';
import { LoadingWebView } from '~/components/LoadingWebView';
import { useCondo } from '~/core/buildings';
import { buildSettings } from '~/core/config';
import { useGetMappedInConfigQuery } from '~/graphql';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { UnavailableScreen } from '~/shell/UnavailableScreen';
import { IS_ANDROID } from '~/theme';
import { buildMapPage, getSdkScript } from './mapPage';

const MappedIn = ({ condoId, mappedInUrl }: { condoId: string; mappedInUrl: string }) => {
  const config = useGetMappedInConfigQuery({ variables: { condoId } });
  return (
    <Loaded from={config}>
      {({ query }) => (
        <LoadingWebView
          source={{
            html: buildMapPage(mappedInUrl, query ?? undefined),
            baseUrl: IS_ANDROID ? getSdkScript(mappedInUrl) : '',
          }}
        />
      )}
    </Loaded>
  );
};

/** The building's own map, drawn by an outside service. */
const MappedInScreen = () => {
  const { id } = useCondo();
  const { mappedInUrl } = buildSettings();
  if (!mappedInUrl) return <UnavailableScreen />;
  return id ? (
    <MappedIn key={id} condoId={id} mappedInUrl={mappedInUrl} />
  ) : (
    <CondoPicker hideSelectAll dontDismiss module="mappedin" right="see" />
  );
};
export default MappedInScreen;
