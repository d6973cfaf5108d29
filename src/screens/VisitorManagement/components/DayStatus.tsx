import { StyleSheet } from 'react-native';
import { showToast } from '~/components/alerts';
import { PaleSkeleton } from '~/components/Skeleton';
import { StatusSelect, StatusTag } from '~/components/StatusSelect';
import { useAttempt } from '~/core/hooks';
import { getDoubtText } from '~/server/errorText';
import { wx } from '~/theme';
import { t } from '~/translations';
import { canChangeStatus } from '../useVisitActions';
import type { VisitOccurrence } from '../visitOccurrences';
import { getFilterOptions, getStatusData } from '../visitStatus';
import { setDayStatus, useDayStatus } from '../visitStatusService';

/** From the day of the visit on, it can be noted how it stands. */
const NotedStatus = ({ visit }: { visit: VisitOccurrence }) => {
  const { attempt } = useAttempt();
  const record = useDayStatus(visit);
  if (record === undefined) return <PaleSkeleton style={styles.unknown} />;

  const change = async (choice: string) => {
    try {
      await setDayStatus(visit, choice);
      showToast({ text: t('VM__SUCCESS_UPDATE_STATUS'), type: 'success' });
    } catch (error) {
      showToast({ text: getDoubtText(error, t('VM__ERROR_UPDATE_STATUS')), type: 'error' });
    }
  };
  const { status, statusString, statusColor } = getStatusData(record, visit.date);
  const isAtKiosk = record?.status === 'checkedIn' && record.source === 'kiosk';
  return (
    <StatusSelect
      label={statusString}
      colors={statusColor}
      options={getFilterOptions(visit.date, false, isAtKiosk)}
      value={status}
      onChange={(choice) => void attempt(() => change(choice))}
    />
  );
};

/** Whether a visitor is there. */
export const DayStatus = ({ visit }: { visit: VisitOccurrence }) => {
  if (canChangeStatus(visit.date)) return <NotedStatus visit={visit} />;
  const { statusString, statusColor } = getStatusData(null, visit.date);
  return <StatusTag label={statusString} colors={statusColor} />;
};

const styles = StyleSheet.create({ unknown: { width: wx(96), height: wx(28), borderRadius: wx(14) } });
