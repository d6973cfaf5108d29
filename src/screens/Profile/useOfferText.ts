import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { t } from '~/translations';
import { notificationService } from './notificationService';

/** Says to whose offers people agree in the selected building. */
export const useOfferText = () => {
  const condoId = useCondo().id ?? '';
  const { data, isOutdated } = useLoadable(() => notificationService.getEntityName(condoId), [condoId]);
  return t('CONFIGURE_CUSTOM_EMAIL_SWITCH_DESC', { entityName: (!isOutdated && data) || '…' });
};
