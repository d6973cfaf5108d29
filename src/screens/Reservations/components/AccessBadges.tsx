import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { usePermission } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import type { Booking } from '~/screens/Booking';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface BadgeRowProps {
  icon: string;
  title: string;
  end?: ReactNode;
  isLoading?: boolean;
  onPress?: () => void;
}

const BadgeRow = ({ icon, title, end, isLoading, onPress }: BadgeRowProps) => (
  <PvArrowContainer borderTop paddingHorizontal={16} isLoading={isLoading} endText={end} onPress={onPress}>
    <PvImage name={icon} size={wx(24)} style={gStyles.mr8} />
    <PvText title={title} style={[gStyles.text.regular14, gStyles.utils.flexShrink1]} />
  </PvArrowContainer>
);

const CreatedBadge = ({ onPress, isLoading }: Pick<BadgeRowProps, 'onPress' | 'isLoading'>) => (
  <BadgeRow
    icon="tickGreen"
    title={t('ACCESS_BADGE')}
    end={<PvText title={t('SUCCESSFULLY_CREATED')} style={[gStyles.text.gray12, gStyles.utils.flexShrink1]} />}
    isLoading={isLoading}
    onPress={onPress}
  />
);

interface AccessBadgesProps extends Pick<ScreenProps, 'push'> {
  booking: Booking;
  isRetrying: boolean;
  /** Has the badge made again, and looks how that went. */
  onRetry: () => void;
}

const VeveviDBadge = ({ booking, isRetrying, onRetry }: Omit<AccessBadgesProps, 'push'>) => {
  const { veveviD, veveviDReservationStatus: status } = booking;
  if (!status || !veveviD?.devices?.length) return null;
  if (!status.hasError && !status.isPending) return <CreatedBadge isLoading={isRetrying} />;
  return (
    <BadgeRow
      icon={status.hasError ? 'closeCircleRed' : 'warning'}
      title={t(status.hasError ? 'ACCESS_BADGE_NOT_GENERATED' : 'ACCESS_BADGE_PENDING')}
      end={
        <PvButton borderFlat title={t(status.hasError ? 'RETRY' : 'CHECK')} onPress={onRetry} style={styles.button} />
      }
      isLoading={isRetrying}
    />
  );
};

const SaltoKSBadge = ({ booking, push }: Pick<AccessBadgesProps, 'booking' | 'push'>) => {
  const canSeeBadge = usePermission('saltoKS.see', booking.condoId);
  if (!booking.__resource?.saltoKSLocks?.length) return null;
  if (!booking.saltoKSAccessGroupId) {
    return <BadgeRow icon="closeCircleRed" title={t('ACCESS_BADGE_NOT_GENERATED')} />;
  }
  return <CreatedBadge onPress={canSeeBadge ? () => push({ screen: 'saltoKS.regularindex' }) : undefined} />;
};

/** Whether the people of a booking have badges for its doors, in either system that makes them. */
export const AccessBadges = ({ booking, push, ...retry }: AccessBadgesProps) => (
  <>
    <VeveviDBadge booking={booking} {...retry} />
    <SaltoKSBadge booking={booking} push={push} />
  </>
);

const styles = StyleSheet.create({ button: { paddingHorizontal: wx(16) } });
