import { PvEmptyData } from '~/components/PvEmptyData';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { t } from '~/translations';

/** Stands where an occupant's payments will be. */
const ManagerOccupantPayments = ({ componentId }: Pick<ScreenProps, 'componentId'>) => (
  <PvEmptyData
    title={t('UNDER_DEVELOPMENT')}
    subtitle={t('WORKING_ON_IT')}
    buttonText={t('BACK')}
    onPress={() => popScreen(componentId)}
  />
);
export default ManagerOccupantPayments;
