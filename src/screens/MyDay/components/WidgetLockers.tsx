import { useCondo } from '~/core/buildings';
import { toISOShortDate } from '~/core/dates';
import { useToday } from '~/core/hooks';
import { useVecosGetAllocatedLockersQuery } from '~/graphql';
import { t } from '~/translations';
import { navigateRootModule } from '../rootModules';
import type { WidgetProps } from '../widgetProps';
import { LoadingPlace, ModuleRow, NoPlace, TakenPlace } from './ModuleRow';

/** The user's lockers, which are those of today only. */
export const WidgetLockers = ({ date }: Pick<WidgetProps, 'date'>) => {
  const { id: condoId } = useCondo();
  const isToday = toISOShortDate(date) === useToday();
  const { data, error } = useVecosGetAllocatedLockersQuery({
    variables: { condoId: condoId ?? '' },
    skip: !condoId || !isToday,
  });
  if (error || !isToday) return null;

  const row = {
    icon: 'MyDay-Locker',
    title: t('INTEGRATION_TITLE__LOCKERS'),
    onPress: () => void navigateRootModule('vecosApi.index', date),
  };
  const lockers = data?.vecosGetAllocatedLockers?.slice(0, 2) ?? [];
  if (lockers.length === 0) {
    return <ModuleRow {...row}>{data ? <NoPlace /> : <LoadingPlace />}</ModuleRow>;
  }
  return lockers.map(({ Id, FullDoorNumber }) => (
    <ModuleRow key={Id} {...row}>
      <TakenPlace name={FullDoorNumber} />
    </ModuleRow>
  ));
};
