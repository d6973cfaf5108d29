import { LoadingWebView } from '~/components/LoadingWebView';
import { PvPageContent } from '~/components/PvPageContent';
import { buildSettings } from '~/core/config';
import { UnavailableScreen } from '~/shell/UnavailableScreen';

/** The map that an outside service draws: the same one for all buildings of a client. */
const BuildingMapScreen = () => {
  const { mapViewerUrl, mapHash } = buildSettings();
  if (!mapViewerUrl) return <UnavailableScreen />;
  const page = `${mapViewerUrl}/visioweb/latest/application/mapviewer/mapviewer.html`;
  return (
    <PvPageContent border>
      <LoadingWebView source={{ uri: `${page}?hash=${encodeURIComponent(mapHash)}` }} />
    </PvPageContent>
  );
};
export default BuildingMapScreen;
