import { useCondo } from '~/core/buildings';
import { createDovraDate, getComparableHour, getLocalHour, toISOShortDate } from '~/core/dates';
import { useScreenReturn } from '~/core/hooks';
import { useGetVmVisitMyDayQuery, type VmVisitViewFragment } from '~/graphql';
import { pushScreen } from '~/navigation/operations';
import { getVisitorFullName } from '~/screens/VisitorManagement';
import { t } from '~/translations';
import type { WidgetProps } from '../widgetProps';
import { WidgetDisplayInformation } from './WidgetDisplayInformation';

/** The visits of a day. Their list opens by a moment, which it reads on the building's clock. */
const openList = (day: string) =>
  pushScreen({
    screen: 'visitorManagement.regularindex',
    passProps: { selectedDay: createDovraDate(day).valueOf() },
  });

/** Going back from the visit leads to the others of its day. */
const openVisit = async (visitView: VmVisitViewFragment, day: string) => {
  await openList(day);
  await pushScreen({ screen: 'visitorManagement.detail', passProps: { visitView: { ...visitView, date: day } } });
};

/** Who visits the user on the day. */
export const WidgetVisitorManagement = ({ date, componentId }: Pick<WidgetProps, 'date' | 'componentId'>) => {
  const { id: condoId } = useCondo();
  const day = toISOShortDate(date);
  const { data, error, refetch } = useGetVmVisitMyDayQuery({
    variables: { condoId: condoId ?? '', day },
    skip: !condoId,
  });
  const askAgain = () => void refetch().catch(() => undefined); // the query says so itself
  useScreenReturn(componentId, askAgain);

  const visits = [...(data?.getVmVisitMyDay ?? [])].sort(
    (one, other) => getComparableHour(one.visit?.startTime) - getComparableHour(other.visit?.startTime),
  );
  const showAll = () => void openList(day);
  return (
    <WidgetDisplayInformation
      items={visits.map(({ _id, visitor, visit }) => ({
        _id,
        title: getVisitorFullName(visitor),
        hour: [visit?.startTime, visit?.endTime].map(getLocalHour).join(' - '),
      }))}
      itemsToDisplay={3}
      title={t('VM__VISITORS')}
      icon="MyDay-Visitor"
      color="#936FE9"
      emptyData={{ height: 50, icon: 'noResult', label: t('MY_DAY_NO_VISITORS') }}
      loading={!data && !error}
      onRetry={error && !data ? askAgain : undefined}
      date={date}
      onPressItem={(id) => {
        const visitView = visits.find(({ _id }) => _id === id);
        if (visitView) void openVisit(visitView, day);
      }}
      seeMoreDetails={showAll}
      onEmptyItems={showAll}
      addItemButton={{ label: t('VM__NEW_INVITATION'), onPress: showAll }}
    />
  );
};
