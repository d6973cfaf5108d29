import { useEffect, useRef } from 'react';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { watchForeground } from '~/platform/appState';
import { openAddress } from '~/platform/linking';
import { PvRestrictedAccess } from '~/shell/gates/PvRestrictedAccess';
import { t } from '~/translations';
import { getPartnerAddress } from './partnerService';
import { WithPermission } from './WithPermission';

/** The texts name the partner by these. */
const providers: Partial<Record<string, string>> = {
  alfredIntegration: 'ALFRED',
  condecoIntegration: 'CONDECO',
  canonIntegration: 'CANON',
  eurekaIntegration: 'EUREKA',
  ambrineIntegration: 'AMBRINE',
  zenBienIntegration: 'ZENBIEN',
};

const WelcomeBack = ({ integrationId, condoId }: { integrationId: string; condoId: string }) => {
  const { name } = useCondo();
  const page = useLoadable(() => getPartnerAddress(integrationId, condoId), [integrationId]);
  const isOpened = useRef(false);
  const address = page.data;
  useEffect(() => {
    if (!address || isOpened.current) return;
    isOpened.current = true;
    void openAddress(address);
  }, [address]);
  useEffect(() => watchForeground(() => void page.refresh()), []);

  const providerKey = providers[integrationId];
  const provider = providerKey ? t(providerKey) : '';
  return (
    <Loaded from={page} isEmpty={(data) => !data} empty={<PvRestrictedAccess />}>
      <PvEmptyData
        imageName="success"
        title={t('REDIRECT_WELCOME_BACK_TITLE', { building: name ?? '' })}
        subtitle={t('REDIRECT_WELCOME_BACK_SUB', { provider })}
        buttonText={t('REDIRECT_WELCOME_BACK_BUTTON_TEXT', { provider })}
        onPress={() => address && void openAddress(address)}
      />
    </Loaded>
  );
};

/** Opens a partner's page in the phone's browser, and greets whoever comes back from there. */
const RedirectScreen = ({ integrationId = '' }: Pick<ScreenProps, 'integrationId'>) => {
  const { id } = useCondo();
  return (
    <WithPermission permissions={{}} options={{ needsCondo: true }}>
      <WelcomeBack key={id} integrationId={integrationId} condoId={id ?? ''} />
    </WithPermission>
  );
};
export default RedirectScreen;
