import { type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { LoadFailure } from '~/components/LoadFailure';
import { PvSpinner } from '~/components/PvSpinner';
import { PvWarning } from '~/components/PvWarning';
import { useCondo } from '~/core/buildings';
import { useGetVmSettingsQuery } from '~/graphql';
import type { ScreenProps } from '~/navigation/types';
import { useStream } from '~/server/meteor/hooks';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { CalendarService } from '../CalendarService';
import { activeTabs, visitorsChanged } from './sharedState';
import { useSelectedDay } from './useSelectedDay';
import { VMContext } from './VMContext';

interface VMProviderProps extends Partial<Pick<ScreenProps, 'setButtons'>> {
  children: ReactNode;
  /** Around the home, and not around what is opened from it. */
  isRoot?: boolean;
  /** The day with which the home was opened: a moment, or "YYYY-MM-DD". */
  selectedDay?: number | string;
}

/** What the screens of the visitors share; they are drawn once the building has told which fields it knows. */
export const VMProvider = ({ children, isRoot = false, setButtons, selectedDay: opened }: VMProviderProps) => {
  const { id } = useCondo();
  const condoId = id ?? '';
  const { data, previousData, error, refetch } = useGetVmSettingsQuery({
    variables: { condoId },
    skip: !condoId,
    fetchPolicy: isRoot ? 'cache-and-network' : 'cache-first',
  });
  const [selectedDay, setSelectedDay] = useSelectedDay(isRoot, opened);
  const activeTab = useStream(activeTabs, () => activeTabs.value);

  useEffect(() => {
    if (!condoId) setButtons?.([]);
  }, [condoId, setButtons]);

  if (!condoId) {
    return (
      <View style={[gStyles.utils.flex1, { justifyContent: 'center' }]}>
        <PvWarning text={t('SELECT_BUILDING_GUEST')} />
      </View>
    );
  }
  const known = (data ?? previousData)?.getVmSettings;
  // Those of the building before stand only while the new ones load.
  const config = error && known?.condoId !== condoId ? undefined : known;
  if (!config) {
    const hasFailed = Boolean(error || data);
    return hasFailed ? <LoadFailure onRetry={() => refetch().catch(() => undefined)} /> : <PvSpinner visible />;
  }

  const refetchVisitsList = (withVisitors = false) => {
    CalendarService.resetCalendar(condoId);
    if (withVisitors) visitorsChanged.next();
  };
  const shared = { config, selectedDay, setSelectedDay, activeTab, refetchVisitsList };
  return (
    <VMContext value={{ contextName: 'VMContext', ...shared, setActiveTab: (tab) => activeTabs.next(tab) }}>
      {children}
    </VMContext>
  );
};
