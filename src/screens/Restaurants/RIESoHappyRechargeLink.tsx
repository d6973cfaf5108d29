import { Loaded } from '~/components/Loaded';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvPageContent } from '~/components/PvPageContent';
import { useLoadable } from '~/core/hooks';
import { t } from '~/translations';
import type { Operator } from './operators';
import { getRechargeLink } from './restaurantService';

interface RIESoHappyRechargeLinkProps {
  moduleSubName: Operator;
  condoId: string;
  /** In euros. */
  value?: number | null;
}

/** What the other operators want to be told beside the amount. */
const code = '1805';

/** The operator's page on which an account is topped up. */
const RIESoHappyRechargeLink = ({ moduleSubName, condoId, value = null }: RIESoHappyRechargeLinkProps) => {
  const account = { subName: moduleSubName, condoId };
  const address = useLoadable(
    () => (moduleSubName === 'serenest' ? getRechargeLink(account, null, null) : getRechargeLink(account, value, code)),
    [condoId],
  );
  return (
    <PvPageContent border>
      <Loaded from={address} empty={<PvEmptyData title={t('ERROR')} />} isEmpty={(uri) => !uri}>
        {(uri) => <LoadingWebView source={{ uri }} />}
      </Loaded>
    </PvPageContent>
  );
};
export default RIESoHappyRechargeLink;
