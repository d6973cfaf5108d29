import { useCallback, useEffect, useMemo, useState } from 'react';
import { Alerts } from '~/components/alerts';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSearchBar } from '~/components/PvSearchBar';
import { RowList } from '~/components/RowList';
import { useDebounced } from '~/components/useDebounced';
import { Condo, useCondo, usePermission, useUser } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { pushScreen, showModal } from '~/navigation/operations';
import { getErrorText } from '~/server/errorText';
import { channel, usePublication, useRawCollection } from '~/server/meteor';
import { getBuildingCreditsPromoSettings } from '~/server/occupantService';
import { t } from '~/translations';
import type { MarketService } from '../service';
import { getCataloguePrice, getServiceLabel, getVisibleServices, listServices } from './catalogueRules';
import { getServicesOrder, updateLastViewMPService } from './catalogueService';
import { CreditsBanner } from './components/CreditsBanner';
import { ServiceRow } from './components/ServiceRow';

/** In milliseconds: the server learns what was seen once nothing has changed for so long. */
const reportDelay = 2000;

/** The order that a building has chosen for its services, and the credits that it sells. */
const loadShowcase = async (condoId?: string | null) => {
  if (!condoId) return { order: [], settings: null };
  try {
    const [order, settings] = await Promise.all([getServicesOrder(condoId), getBuildingCreditsPromoSettings(condoId)]);
    return { order, settings };
  } catch (error) {
    Alerts.alert(300, t('ERROR'), getErrorText(error));
    return { order: [], settings: null };
  }
};

/** What a building offers; without one, what all of the user's do. */
export const MarketServicesList = ({ goToUpcoming }: { goToUpcoming: () => void }) => {
  const condo = useCondo();
  const { id: condoId } = condo;
  const user = useUser();
  const sellsCredits = usePermission('trombi.buyServicesCredits');
  const canUseCredits = usePermission('trombi.canUseCredit');
  const publication = usePublication(channel.marketPlaceFeed);
  const services = useRawCollection('marketServices');
  const showcase = useLoadable(() => loadShowcase(condoId), [condoId]);
  const { order, settings } = showcase.data ?? {};
  const [text, setText] = useState('');

  const visible = useMemo(() => getVisibleServices(services, condoId, user), [services, condoId, user]);
  const listed = useMemo(() => listServices(visible, text, order ?? []), [visible, text, order]);

  const reportSeen = useDebounced(updateLastViewMPService, reportDelay);
  useEffect(() => {
    if (visible.length > 0) reportSeen(visible);
  }, [visible, reportSeen]);

  const open = useCallback(
    ({ _id, categories = [], multiple_article, isThirdParty }: MarketService) =>
      multiple_article && !isThirdParty
        ? showModal({ screen: 'marketPlace.categoriesSelector', passProps: { itemId: _id, categories, goToUpcoming } })
        : pushScreen({ screen: 'marketPlace.serviceDetails', passProps: { serviceId: _id, goToUpcoming } }),
    [goToUpcoming],
  );
  const hasBanner = sellsCredits && canUseCredits && Boolean(settings?.packForm?.length) && listed.length > 0;
  return (
    <>
      <PvSearchBar placeholder={t('SEARCH')} onChangeText={setText} />
      <Loaded from={[publication, showcase]}>
        <RowList
          data={listed}
          keyExtractor={({ _id }) => _id}
          extraData={services}
          renderItem={({ item: service }) => (
            <ServiceRow
              service={service}
              {...getCataloguePrice(service, services, Condo.get(service.condoId))}
              label={getServiceLabel(service, services)}
              onPress={open}
            />
          )}
          ListHeaderComponent={
            hasBanner ? (
              <CreditsBanner
                onPress={() => pushScreen({ screen: 'digitalWallet.addCredits', passProps: { condo, settings } })}
              />
            ) : null
          }
          ListEmptyComponent={
            text ? (
              <PvEmptyData title={t('NO_BREAK_RESULT')} subtitle={t('NO_BREAK_RESULT_SUB')} />
            ) : (
              <PvEmptyData title={t('NO_SERVICES')} subtitle={t('NO_SERVICES_SUB')} />
            )
          }
        />
      </Loaded>
    </>
  );
};
