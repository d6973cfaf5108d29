import { StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { PvText } from '~/components/PvText';
import { PaleSkeleton } from '~/components/Skeleton';
import { StatusSelect, StatusTag } from '~/components/StatusSelect';
import { getBuildingDay } from '~/core/dates';
import { useAttempt } from '~/core/hooks';
import { getGuestStatusColor } from '~/core/people';
import type { NewGuestVisitStatus } from '~/graphql/generated/schema';
import { getDoubtText } from '~/server/errorText';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { filterOptions, isDeleted } from '../guestHelpers';
import type { VisitDay } from '../visitRules';
import { retryStatuses, setDayStatus, useDayStatus } from '../visitStatuses';

/** How a visit stands on its day. It can be changed until the guest is deleted, but not for a day to come. */
export const VisitStatus = ({ visit }: { visit: VisitDay }) => {
  const { isBusy, attempt } = useAttempt();
  const status = useDayStatus(visit);
  if (status === null) {
    const retry = () => void retryStatuses(visit.condoId ?? '');
    return <PvText title={t('RETRY')} onPress={retry} style={styles.retry} />;
  }
  if (!status) {
    return (
      <View style={styles.place}>
        <PaleSkeleton style={styles.unknown} />
      </View>
    );
  }
  const tag = { label: t(`GUEST__VISIT_STATUS_${status.toUpperCase()}`), colors: getGuestStatusColor(status) };
  const isToCome = visit.startDate > getBuildingDay();
  if (isToCome || isDeleted(visit.guest)) return <StatusTag {...tag} />;

  const change = async (choice: NewGuestVisitStatus) => {
    try {
      await setDayStatus(visit, choice);
      showToast({ type: 'success', text: t('VM__SUCCESS_UPDATE_STATUS') });
    } catch (error) {
      showToast({ type: 'error', text: getDoubtText(error, t('VM__ERROR_UPDATE_STATUS')) });
    }
  };
  return (
    <StatusSelect
      {...tag}
      options={filterOptions}
      value={status}
      disabled={isBusy}
      onChange={(choice) => void attempt(() => change(choice))}
    />
  );
};

const styles = StyleSheet.create({
  // As high as the tag will be.
  place: { height: 44, justifyContent: 'center' },
  retry: { ...gStyles.text.regular14, ...gStyles.text.underlined, minHeight: 44, paddingVertical: 12 },
  unknown: { width: wx(96), height: wx(28), borderRadius: wx(14) },
});
