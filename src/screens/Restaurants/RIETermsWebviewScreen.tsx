import { Loaded } from '~/components/Loaded';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvPageContent } from '~/components/PvPageContent';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { Operator } from './operators';
import { getTerms } from './restaurantService';

const RIETermsWebviewScreen = ({ moduleSubName }: { moduleSubName: Operator }) => {
  const condoId = useCondo().id ?? '';
  const terms = useLoadable(() => getTerms({ subName: moduleSubName, condoId }), [condoId]);
  return (
    <PvPageContent border>
      <Loaded from={terms}>{(html) => <LoadingWebView source={{ html }} />}</Loaded>
    </PvPageContent>
  );
};
export default RIETermsWebviewScreen;
