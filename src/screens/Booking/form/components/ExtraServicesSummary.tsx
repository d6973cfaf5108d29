/*
 * Sums up the chosen extra services with a button to add them. The selection holds what was chosen
 * and `allServices` the data to price it, and `prepareSummaryForServices` combines them for the
 * current user. The lines are handed over with the details switched off.
 */
import { ReservationSummary } from '~/components/ReservationSummary';
import { useUser } from '~/core/buildings';
import { t } from '~/translations';
import { prepareSummaryForServices } from '../../prices/priceSummary';
import type { ExtraServicesSelection, ResourceExtraService } from '../../resourceTypes';
import { countChosen } from '../extraServices';

interface ExtraServicesSummaryProps {
  /** Those that the selection may refer to. */
  allServices: readonly ResourceExtraService[];
  selectedServices: ExtraServicesSelection;
  screenTitle: string;
  currency?: string | null;
  onButtonPress: () => void;
}

/** What the chosen services cost together; nothing while none is chosen. */
export const ExtraServicesSummary = ({ allServices, selectedServices, ...props }: ExtraServicesSummaryProps) => {
  // Read before the early return, since a hook must run on each render, also when nothing is
  // chosen yet.
  const user = useUser();
  if (countChosen(selectedServices) === 0) return null;
  const { summary, total, allVat } = prepareSummaryForServices(allServices, selectedServices, user);
  return (
    <ReservationSummary
      items={summary}
      total={total}
      allVat={allVat}
      service={props.screenTitle}
      currency={props.currency}
      showDetails={false}
      buttonText={t('RESERVATION__ADD')}
      onPress={props.onButtonPress}
    />
  );
};
