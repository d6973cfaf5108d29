import { PvEmptyData } from '~/components/PvEmptyData';
import { t } from '~/translations';

export const NoMachines = () => (
  <PvEmptyData title={t('LAUNDRY_ROOM__EMPTY')} subtitle={t('LAUNDRY_ROOM__EMPTY_SUBTITLE')} />
);
