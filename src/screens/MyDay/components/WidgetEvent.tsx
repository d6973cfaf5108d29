import { getComparableHour, getHoursText } from '~/core/dates';
import { pushScreen } from '~/navigation/operations';
import { useGetEvents } from '~/screens/Events';
import { t } from '~/translations';
import { navigateRootModule } from '../rootModules';
import type { WidgetProps } from '../widgetProps';
import { WidgetDisplayInformation } from './WidgetDisplayInformation';

/** The building's events of the day. */
export const WidgetEvent = ({ date }: Pick<WidgetProps, 'date'>) => {
  const { eventData, loading, hasFailed, retry } = useGetEvents(date);
  const events = [...eventData].sort(
    (one, other) => getComparableHour(one.start?.hour) - getComparableHour(other.start?.hour),
  );
  return (
    <WidgetDisplayInformation
      items={events.map(({ _id, title, start, end, location }) => ({
        _id,
        title,
        hour: getHoursText(start, end),
        location,
      }))}
      title={t(events.length > 1 ? 'EVENTS' : 'EVENT')}
      icon="MyDay-Event"
      color="#69D9D3"
      emptyData={{ height: 50, icon: 'MyDay-NoEvent', label: t('MY_DAY_NO_EVENTS') }}
      loading={loading}
      onRetry={hasFailed ? retry : undefined}
      onPressItem={(postId) => void pushScreen({ screen: 'events.detail', passProps: { postId } })}
      seeMoreDetails={() => void navigateRootModule('events.index', date)}
    />
  );
};
